import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { useDeviceColorScheme } from '@/platform/colorScheme';
import { darkTheme, lightTheme } from './palettes';
import { isThemeMode, restoreThemeMode, storeThemeMode, type ThemeMode } from './themeMode';
import { ThemeContext } from './useTheme';

/** Holds the theme of the app, and whether the floating tab bar shows. Draws nothing until the stored mode is known. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const deviceScheme = useDeviceColorScheme();
  const [mode, applyMode] = useState<ThemeMode>('system');
  const [loading, setLoading] = useState(true);
  const [tabBarVisible, setTabBarVisible] = useState(true);

  useEffect(() => {
    let gone = false;
    restoreThemeMode().then((stored) => {
      if (gone) return;
      applyMode(stored);
      setLoading(false);
    });
    return () => {
      gone = true;
    };
  }, []);

  const setMode = useCallback((next: ThemeMode) => {
    if (!isThemeMode(next)) return;
    applyMode(next);
    storeThemeMode(next);
  }, []);
  const showTabBar = useCallback(() => setTabBarVisible(true), []);
  const hideTabBar = useCallback(() => setTabBarVisible(false), []);

  const resolvedMode = mode === 'system' ? deviceScheme : mode;
  const value = useMemo(() => {
    const isDark = resolvedMode === 'dark';
    const theme = isDark ? darkTheme : lightTheme;
    return { theme, mode, resolvedMode, isDark, loading, setMode, tabBarVisible, showTabBar, hideTabBar };
  }, [mode, resolvedMode, loading, setMode, tabBarVisible, showTabBar, hideTabBar]);

  return <ThemeContext value={value}>{loading ? null : children}</ThemeContext>;
}
