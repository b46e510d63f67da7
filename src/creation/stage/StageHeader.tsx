import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/shell/text/AppText';

interface Props {
  title: string;
  /** Before the title. */
  mark?: ReactNode;
  /** Under the title. */
  children?: ReactNode;
  /** The buttons at the left and at the right. */
  start?: ReactNode;
  end?: ReactNode;
}

/** A header whose title stays in the middle, whichever buttons it has. */
export function StageHeader({ title, mark, children, start, end }: Props) {
  const { top, left, right } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + 8, paddingLeft: left + 12, paddingRight: right + 12 }]}>
      <View style={styles.side}>{start}</View>
      <View style={styles.middle}>
        <View style={styles.line}>
          {mark}
          <AppText phrase={title} role="heading" variant="heading" numberOfLines={1} style={styles.title} />
        </View>
        {children}
      </View>
      <View style={styles.side}>{end}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 8 },
  side: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, alignItems: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  title: { flexShrink: 1 },
});
