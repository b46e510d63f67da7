import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useGroupColors } from '@/widgets/groups/useGroupColors';

interface GroupHeroProps {
  title: Wording;
  text?: Wording;
  /** Opposite the icon. */
  label?: string;
  children?: ReactNode;
}

/** The tinted intro of the group pages. */
export function GroupHero({ title, text, label, children }: GroupHeroProps) {
  const colors = useGroupColors();
  return (
    <View style={[styles.hero, { backgroundColor: colors.soft }]}>
      <View style={styles.top}>
        <Icon name="people-circle-outline" size={40} color={colors.accent} />
        {label && <AppText phrase={label} variant="note" weight="bold" color="accent" />}
      </View>
      <AppText phrase={title} role="heading" aria-level={2} variant="title" />
      {text && <AppText phrase={text} style={{ color: colors.onSoft }} />}
      {children && <View style={styles.more}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { borderRadius: 22, padding: 18, gap: 6 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { marginTop: 6, gap: 12 },
});
