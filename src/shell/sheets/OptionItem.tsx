import { StyleSheet, Text, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '../controls/Tap';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { useTheme } from '../theme/useTheme';

export interface Option {
  icon: IconName;
  title: Wording;
  subtitle?: Wording;
  /** For what deletes or warns. */
  color?: string;
  /** For what is switched on already. */
  selected?: boolean;
  /** Missing where the option can't be taken: then it isn't shown. */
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
          <Text style={[styles.title, { color: color ?? theme.text }]}>{uiText(title)}</Text>
          {subtitle ? <Text style={[styles.subtitle, { color: theme.secondaryText }]}>{uiText(subtitle)}</Text> : null}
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
    // The card around the lines would cut it.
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
  title: { fontSize: 14, lineHeight: 19, fontWeight: '600' },
  subtitle: { fontSize: 11, lineHeight: 15 },
  divider: { height: StyleSheet.hairlineWidth, marginLeft: 64, marginRight: 12 },
});
