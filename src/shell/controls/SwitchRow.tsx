import { StyleSheet, Text, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

interface Props {
  icon: IconName;
  title: Wording;
  /** What being on means, in plain words. */
  hint: Wording;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

/** A setting that is on or off. The whole row switches it. */
export function SwitchRow({ icon, title, hint, value, onChange, disabled }: Props) {
  useUiLanguage();
  const { theme, isDark } = useTheme();
  return (
    <Tap
      label={uiText(title)}
      accessibilityHint={uiText(hint)}
      role="switch"
      aria-checked={value}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={[styles.row, { backgroundColor: theme.field }, disabled && styles.off]}
    >
      <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
        <Icon name={icon} size={20} color={theme.accent} />
      </View>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: theme.text }]}>{uiText(title)}</Text>
        <Text style={[styles.hint, { color: theme.secondaryText }]}>{uiText(hint)}</Text>
      </View>
      <View style={[styles.track, { backgroundColor: value ? theme.primary : isDark ? '#4A4A55' : '#C9CAD3' }]}>
        <View style={[styles.thumb, value && styles.on]} />
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 68, padding: 14, borderRadius: 18 },
  off: { opacity: 0.6 },
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '600' },
  hint: { fontSize: 13, lineHeight: 18 },
  track: { width: 50, height: 30, padding: 3, borderRadius: 15 },
  thumb: { width: 24, height: 24, borderRadius: 12, backgroundColor: '#FFFFFF' },
  on: { alignSelf: 'flex-end' },
});
