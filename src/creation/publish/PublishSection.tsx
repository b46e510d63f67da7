/*
 * Lays out one titled block of the form: a heading with an optional hint below it, an optional
 * element at the far end of that row, and the controls underneath.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { AppText } from '@/shell/text/AppText';

interface Props {
  title: string;
  /**
   * A Wording rather than a string, so that a sentence already put together from translated parts
   * can be passed through asWritten. Without a hint no line is drawn.
   */
  hint?: Wording;
  /** Opposite the title. */
  end?: ReactNode;
  children: ReactNode;
}

export function PublishSection({ title, hint, end, children }: Props) {
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <AppText phrase={title} role="heading" aria-level={2} weight="heavy" style={styles.title} />
          {hint && <AppText phrase={hint} variant="note" color="secondaryText" style={styles.hint} />}
        </View>
        {end}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  title: { fontSize: 18, lineHeight: 24 },
  hint: { marginTop: 2 },
});
