import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { lightTheme } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { CARD_PADDING, cardStyles } from '../card/cardStyles';

interface SectionProps {
  title: string;
  icon?: IconName;
  link?: { title: string; onPress?: () => unknown };
  children: ReactNode;
}

/** A heading above one card. */
export function Section({ title, icon, link, children }: SectionProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.section}>
      <View style={cardStyles.line}>
        {icon && <Icon name={icon} size={19} color={theme.accent} />}
        <AppText phrase={title} role="heading" variant="heading" style={cardStyles.grow} />
        {link && (
          <Tap label={uiText(link.title)} onPress={link.onPress}>
            <AppText phrase={link.title} variant="callout" weight="semibold" color="accent" />
          </Tap>
        )}
      </View>
      <View style={[cardStyles.card, styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
        {children}
      </View>
    </View>
  );
}

/** Says `title` of something that is under way, else that it is yet to come. */
export function StateBadge({ isOn, title, icon }: { isOn: boolean; title: string; icon?: IconName }) {
  const { theme } = useTheme();
  return (
    <View style={[cardStyles.line, styles.badge, { backgroundColor: isOn ? theme.primary : lightTheme.secondaryText }]}>
      {icon && <Icon name={isOn ? icon : 'time-outline'} size={13} color={theme.onFill} />}
      <AppText phrase={isOn ? title : 'Próximamente'} variant="tiny" weight="bold" color="onFill" />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  card: { gap: 12, padding: CARD_PADDING },
  badge: { alignSelf: 'flex-start', gap: 4, paddingHorizontal: 9, paddingVertical: 4, borderRadius: 12 },
});
