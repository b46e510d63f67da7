/*
 * Draws the Google sign-in button, either as a round mark or as a full-width button with text. It
 * starts nothing itself: a press calls onGoogle, and the caller reports progress through busy.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { GoogleMark } from './GoogleMark';

export type SignInMethod = 'email' | 'google';

interface Props {
  onGoogle: () => void;
  /**
   * The method now running, or null when idle. Either one turns the button off, but only 'google'
   * swaps the mark for a loader.
   */
  busy: SignInMethod | null;
  english: boolean;
  /** Only the marks, side by side. */
  compact?: boolean;
  disabled?: boolean;
}

export function ProviderButtons({ onGoogle, busy, english, compact = false, disabled = false }: Props) {
  // In compact form this text isn't drawn, yet it still goes to Tap as the label, so the bare mark
  // keeps a name.
  const label = english ? 'Continue with Google' : uiText('Continuar con Google');
  const isOff = disabled || busy !== null;
  return (
    <View style={compact ? styles.row : styles.column}>
      <Tap
        label={label}
        onPress={onGoogle}
        disabled={isOff}
        pressedStyle={styles.pressed}
        style={[styles.google, compact ? styles.round : styles.full, isOff && styles.disabled]}
      >
        {busy === 'google' ? <VeskLoader color={VESK_PRIMARY} /> : <GoogleMark size={compact ? 28 : 20} />}
        {!compact && (
          <AppText weight="semibold" style={styles.label}>
            {label}
          </AppText>
        )}
      </Tap>
    </View>
  );
}

/**
 * Fixed colours, not taken from the palette: the button stays white with dark text in dark mode
 * too.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 20 },
  column: { gap: 12 },
  google: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderWidth: 1,
    borderColor: '#DFDFE7',
    backgroundColor: '#FFFFFF',
  },
  round: { width: 56, height: 56, borderRadius: 28 },
  full: { height: 52, borderRadius: 14 },
  pressed: { opacity: 0.78 },
  disabled: { opacity: 0.55 },
  label: { color: '#22202E' },
});
