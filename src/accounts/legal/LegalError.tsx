/*
 * Shows an error message as an alert, and renders nothing while the text is empty.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/shell/text/AppText';

export function LegalError({ text }: { text: string }) {
  if (!text) return null;
  return <AppText phrase={text} role="alert" variant="note" color="dangerText" style={styles.error} />;
}

const styles = StyleSheet.create({
  error: { marginVertical: 8 },
});
