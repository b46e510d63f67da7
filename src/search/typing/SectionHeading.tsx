/*
 * Draws the heading line of a section: the title takes all the spare width, which pushes whatever
 * children there are to the right end.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';

export function SectionHeading({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.line}>
      <AppText role="heading" phrase={title} weight="bold" style={styles.title} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 2, minHeight: 44, paddingHorizontal: 16 },
  title: { flex: 1 },
});
