import { StyleSheet, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '../controls/Tap';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { AppText } from '../text/AppText';
import { useTheme } from '../theme/useTheme';

export interface Option {
  icon: IconName;
  title: Wording;
  subtitle?: Wording;
  /** Set it for destructive options. */
  color?: string;
  /** Shows a check mark. */
  selected?: boolean;
  /** An option without it isn't shown. */
  onPress?: () => unknown;
}

export function OptionItem({
  icon,
  title,
  subtitle,
  color,
  selected = false,
  onPress,
  showDivider,
}: Option & { showDivider: boolean }) {
  useUiLanguage();
  const { theme } = useTheme();
  const tint = color ? theme.dangerTint : selected ? theme.accentTint : theme.field;
  const accent = theme.accent;
  return (
    <>
      <Tap
        label={uiText(title)}
        onPress={onPress}
        style={[styles.line, { backgroundColor: theme.background }]}
        pressedStyle={{ backgroundColor: theme.field }}
      >
        <View style={[styles.tile, { backgroundColor: tint, borderColor: theme.border }]}>
          <Icon name={icon} size={21} color={color ?? (selected ? accent : theme.text)} />
        </View>
        <View style={styles.texts}>
          <AppText phrase={title} variant="callout" weight="semibold" style={{ color: color ?? theme.text }} />
          {subtitle ? <AppText phrase={subtitle} variant="tiny" color="secondaryText" /> : null}
        </View>
        <Icon
          name={selected ? 'checkmark' : 'chevron-forward'}
          size={17}
          color={selected ? accent : theme.secondaryText}
        />
      </Tap>
      {showDivider && <View style={[styles.divider, { backgroundColor: theme.border }]} />}
    </>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingHorizontal: 12,
    paddingVertical: 10,
    // Draw the focus ring inside: the surrounding card would clip it.
    outlineOffset: -3,
  },
  tile: {
    width: 40,
    height: 40,
    borderRadius: 13,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 64, marginRight: 12 },
});
