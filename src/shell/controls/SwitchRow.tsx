import { StyleSheet, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '../brand/VeskLoader';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { AppText } from '../text/AppText';
import { ON_FILL } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

const TRACK_OFF = { dark: '#4A4A55', light: '#C9CAD3' };

interface Props {
  icon: IconName;
  title: Wording;
  /** Explains what the setting does when it is on. */
  hint?: Wording;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** What a screen reader says, where the title alone is unclear. */
  label?: Wording;
  /** Shows the loader in place of the switch. */
  busy?: boolean;
  /** Without a background of its own, for a row in a card. */
  plain?: boolean;
}

/** A setting that is on or off. The whole row switches it. */
export function SwitchRow({ icon, title, hint, value, onChange, disabled, label = title, busy, plain }: Props) {
  useUiLanguage();
  const { theme, resolvedMode } = useTheme();
  return (
    <Tap
      label={uiText(label)}
      accessibilityHint={hint && uiText(hint)}
      role="switch"
      aria-checked={value}
      disabled={disabled}
      busy={busy}
      onPress={() => onChange(!value)}
      style={[styles.row, !plain && { backgroundColor: theme.field }, disabled && styles.off]}
    >
      <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
        <Icon name={icon} size={20} color={theme.accent} />
      </View>
      <View style={styles.texts}>
        <AppText phrase={title} weight="semibold" />
        {hint ? <AppText phrase={hint} variant="note" color="secondaryText" /> : null}
      </View>
      {busy ? (
        <VeskLoader color={theme.accent} style={styles.track} />
      ) : (
        <View style={[styles.track, { backgroundColor: value ? theme.primary : TRACK_OFF[resolvedMode] }]}>
          <View style={[styles.thumb, value && styles.on]} />
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 68, padding: 14, borderRadius: 18 },
  off: { opacity: 0.6 },
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  track: { width: 50, height: 30, padding: 3, borderRadius: 15 },
  thumb: { width: 24, height: 24, borderRadius: 12, backgroundColor: ON_FILL },
  on: { alignSelf: 'flex-end' },
});
