/*
 * Puts a field's label and a short text on one line, with the label hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';

/** A field's label with something about its content at the right. */
export function FieldHead({ label, end }: { label: string; end: string }) {
  return (
    <View style={styles.head}>
      <AppText phrase={label} aria-hidden variant="note" weight="semibold" />
      <AppText numberOfLines={1} variant="note" color="secondaryText" style={styles.end}>
        {end}
      </AppText>
    </View>
  );
}

/**
 * Only the end text may shrink, so a long one is cut and the label kept. Digits of equal width
 * keep a changing count steady.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, marginBottom: 8 },
  end: { flexShrink: 1, fontVariant: ['tabular-nums'] },
});
