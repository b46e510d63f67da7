import { DarkTheme, DefaultTheme, ThemeProvider as NavigationThemeProvider } from 'expo-router/react-navigation';
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useLayoutEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { setPageColors } from '@/platform/window/pageColors';
import { useTheme } from '@/shell/theme/useTheme';

export function ThemedRoot({ children }: { children: ReactNode }) {
  const { theme, isDark, resolvedMode } = useTheme();
  useLayoutEffect(() => setPageColors(theme.background, resolvedMode), [theme, resolvedMode]);
  const navigationTheme = useMemo(() => {
    const base = isDark ? DarkTheme : DefaultTheme;
    const { background, card, text, border, primary } = theme;
    return { ...base, colors: { ...base.colors, background, card, text, border, primary } };
  }, [theme, isDark]);

  return (
    <NavigationThemeProvider value={navigationTheme}>
      <View style={[styles.root, { backgroundColor: theme.background }]}>
        <StatusBar style={isDark ? 'light' : 'dark'} />
        {children}
      </View>
    </NavigationThemeProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
