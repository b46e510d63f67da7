import { StyleSheet } from 'react-native';
import { AppText } from '@/shell/text/AppText';

export function ResultCount({ count }: { count: number }) {
  return (
    <AppText
      role="status"
      phrase={count === 1 ? '1 resultado' : '{{value0}} resultados'}
      values={{ value0: count }}
      variant="note"
      color="secondaryText"
      style={styles.count}
    />
  );
}

const styles = StyleSheet.create({ count: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8 } });
