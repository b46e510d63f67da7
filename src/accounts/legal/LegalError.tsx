import { StyleSheet, Text } from 'react-native';
import { uiText } from '@/i18n/uiText';

export function LegalError({ text }: { text: string }) {
  if (!text) return null;
  return (
    <Text role="alert" style={styles.error}>
      {uiText(text)}
    </Text>
  );
}

const styles = StyleSheet.create({
  error: { marginVertical: 8, fontSize: 13, lineHeight: 18, color: '#DC2626' },
});
