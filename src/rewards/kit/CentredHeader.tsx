import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Wording } from '@/i18n/uiText';
import { IconButton } from '@/shell/controls/IconButton';
import { useGoBack } from '@/shell/controls/useGoBack';
import { AppText } from '@/shell/text/AppText';

interface CentredHeaderProps {
  title?: Wording;
  /** Before the title. */
  icon?: ReactNode;
  /** At the right end. */
  end?: ReactNode;
}

/** The header of the pages that the hub leads to. */
export function CentredHeader({ title, icon, end }: CentredHeaderProps) {
  const { top } = useSafeAreaInsets();
  const goBack = useGoBack();
  return (
    <View style={[styles.header, { paddingTop: top + 6 }]}>
      <View style={styles.side}>
        <IconButton icon="chevron-back" label="Volver" onPress={goBack} filled />
      </View>
      {icon}
      {title && <AppText role="heading" variant="heading" numberOfLines={1} phrase={title} style={styles.title} />}
      <View style={[styles.side, styles.end]}>{end}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 16, paddingBottom: 8 },
  side: { flex: 1 },
  end: { alignItems: 'flex-end' },
  title: { fontSize: 18 },
});
