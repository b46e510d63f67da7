import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';

/** The head of a list of things to select. */
export function SelectionHead({ title, caption }: { title: string; caption: string }) {
  return (
    <View style={styles.head}>
      <AppText phrase={title} role="heading" aria-level={2} weight="heavy" style={styles.title} />
      <AppText phrase={caption} variant="note" color="secondaryText" />
    </View>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginTop: 24,
    marginBottom: 12,
  },
  title: { fontSize: 18, lineHeight: 24 },
});
