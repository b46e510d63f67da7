import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useTheme } from '@/shell/theme/useTheme';
import { openReport } from './openReport';
import { openSafetyMenu } from './openSafetyMenu';
import { asMember } from './safetyAlerts';

type Variant = 'more' | 'flag' | 'ban';

interface ContentSafetyMenuProps extends SafetySubject {
  color?: string;
  /** "flag" leads straight to the report. */
  triggerVariant?: Variant;
  compactTrigger?: boolean;
}

const ICONS: Record<Variant, { name: IconName; size: number }> = {
  more: { name: 'ellipsis-horizontal', size: 23 },
  flag: { name: 'flag-outline', size: 20 },
  ban: { name: 'ban-outline', size: 20 },
};

/** The button that opens the menu to report or hide an entry, or to block its author. */
export function ContentSafetyMenu({
  color,
  triggerVariant = 'more',
  compactTrigger = false,
  ...subject
}: ContentSafetyMenuProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const reports = triggerVariant === 'flag';
  const looks: Record<Variant, StyleProp<ViewStyle>> = {
    more: styles.more,
    flag: [styles.flag, { borderColor: theme.border }],
    ban: [styles.ban, compactTrigger && styles.compact, { borderColor: theme.border, backgroundColor: theme.card }],
  };
  return (
    <Tap
      label={uiText(reports ? 'Reportar perfil' : 'Seguridad y preferencias')}
      onPress={() => (reports ? asMember(() => openReport(subject)) : openSafetyMenu(subject))}
      style={[styles.trigger, looks[triggerVariant]]}
    >
      <Icon {...ICONS[triggerVariant]} color={color ?? theme.text} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  trigger: { alignItems: 'center', justifyContent: 'center' },
  more: { width: 44, height: 44 },
  flag: { width: 36, height: 32, borderWidth: 1, borderRadius: 10 },
  ban: { width: 44, height: 44, borderWidth: 1, borderRadius: 13 },
  compact: { width: 36 },
});
