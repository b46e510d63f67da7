import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { darkTheme, lightTheme } from '@/shell/theme/palettes';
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
  accent: '#6D28FF',
  accentText: lightTheme.accent,
  notice: '#F5EEFF',
};

const DARK: AuthColors = {
  background: '#08080B',
  surface: '#141417',
  field: '#1D1C23',
  border: '#35313E',
  text: '#F7F4FA',
  muted: '#B3ABBF',
  icon: '#B3ABBF',
  placeholder: '#8E879B',
  accent: '#6D28FF',
  accentText: darkTheme.accent,
  notice: '#2B1D3B',
};

export type AuthColors = typeof LIGHT;

export function useAuthAppearance() {
  const { isDark, mode, setMode } = useTheme();
  const colors = isDark ? DARK : LIGHT;
  const styles = useMemo(() => createAuthFormStyles(colors), [colors]);
  return { colors, styles, isDark, mode, setMode };
}

function createAuthFormStyles(colors: AuthColors) {
  return StyleSheet.create({
    input: { marginBottom: 18 },
    forgot: { alignSelf: 'flex-end', marginTop: -6, marginBottom: 20 },
    link: { fontSize: 13, color: colors.accentText },
    help: { alignSelf: 'center', marginTop: 22 },
    centered: { textAlign: 'center' },
    divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 24 },
    line: { flex: 1, height: 1, backgroundColor: colors.border },
    dividerText: { fontSize: 12, color: colors.muted },
    signup: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      alignItems: 'center',
      gap: 6,
      marginTop: 24,
    },
    signupText: { fontSize: 13, color: colors.muted },
    signupLink: { fontSize: 13, fontWeight: '700', color: colors.accentText },
    notice: { borderRadius: 12, backgroundColor: colors.notice, padding: 14, marginBottom: 16, gap: 8 },
    noticeText: { fontSize: 13, lineHeight: 19, color: colors.text },
    resend: { fontSize: 13, fontWeight: '700', color: colors.accentText },
    hint: { fontSize: 12, lineHeight: 17, color: colors.muted },
    verification: { alignItems: 'center', gap: 12 },
    verificationEmail: { fontSize: 15, fontWeight: '700', color: colors.accentText, textAlign: 'center' },
    verificationText: { fontSize: 14, lineHeight: 21, color: colors.muted, textAlign: 'center' },
    secondary: { height: 48, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  });
}
