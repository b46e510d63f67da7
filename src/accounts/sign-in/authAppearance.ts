/*
 * Supplies the sign-in pages with their colours and shared form styles. useAuthAppearance turns
 * the app theme into one of two fixed palettes, builds the styles from it, and passes the mode and
 * its setter through for the appearance switch.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { darkTheme, lightTheme, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

const LIGHT = {
  background: '#FAF8FE',
  surface: '#FFFFFF',
  field: '#FCFBFE',
  border: '#E9E4EF',
  text: '#241A32',
  muted: '#857C91',
  icon: '#898393',
  placeholder: '#A29CAA',
  accent: VESK_PRIMARY,
  accentText: lightTheme.accent,
  notice: '#F5EEFF',
  chosen: '#EEE4FF',
};

/**
 * Typed after the light palette, so a colour added there and forgotten here is a compile error.
 */
const DARK: AuthColors = {
  background: '#08080B',
  surface: '#141417',
  field: '#1D1C23',
  border: '#35313E',
  text: '#F7F4FA',
  muted: '#B3ABBF',
  icon: '#B3ABBF',
  placeholder: '#8E879B',
  accent: VESK_PRIMARY,
  accentText: darkTheme.accent,
  notice: '#2B1D3B',
  chosen: '#36264B',
};

export type AuthColors = typeof LIGHT;

export function useAuthAppearance() {
  const { isDark, mode, setMode } = useTheme();
  // Decided by isDark and not by mode, since 'system' doesn't say which palette applies.
  const colors = isDark ? DARK : LIGHT;
  // Both palettes are module constants, so the styles are rebuilt only when the look flips, for
  // example when the divider line goes from '#E9E4EF' to '#35313E'. Each component that calls the
  // hook keeps its own copy.
  const styles = useMemo(() => createAuthFormStyles(colors), [colors]);
  return { colors, styles, isDark, mode, setMode };
}

/**
 * A style belongs here when it depends on the palette or several pages share it. The negative
 * margin of "forgot" pulls the link up to the field: 18 under the input less 6 leaves 12.
 */
function createAuthFormStyles(colors: AuthColors) {
  return StyleSheet.create({
    input: { marginBottom: 18 },
    forgot: { alignSelf: 'flex-end', marginTop: -6, marginBottom: 20 },
    link: { color: colors.accentText },
    help: { alignSelf: 'center', marginTop: 22 },
    centered: { textAlign: 'center' },
    divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 24 },
    line: { flex: 1, height: 1, backgroundColor: colors.border },
    dividerText: { color: colors.muted },
    signup: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      alignItems: 'center',
      gap: 6,
      marginTop: 24,
    },
    signupText: { color: colors.muted },
    signupLink: { color: colors.accentText },
    notice: { borderRadius: 12, backgroundColor: colors.notice, padding: 14, marginBottom: 16, gap: 8 },
    noticeText: { color: colors.text },
    resend: { color: colors.accentText },
    verification: { alignItems: 'center', gap: 12 },
    // Stretched, so that a long address wraps instead of growing past the card.
    verificationEmail: { alignSelf: 'stretch', color: colors.accentText },
    verificationText: { color: colors.muted },
    secondary: { height: 48, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  });
}
