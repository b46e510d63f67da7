import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { useDeviceColorScheme } from '@/platform/device/colorScheme';
import { darkTheme, lightTheme } from './palettes';
import { restoreThemeMode, storeThemeMode, type ThemeMode } from './themeMode';
import { ThemeContext } from './useTheme';

/** Draws nothing until the stored mode is known, so that no page is first shown in the other one. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const deviceScheme = useDeviceColorScheme();
  const [mode, applyMode] = useState<ThemeMode | null>(null);

  useEffect(() => {
    let gone = false;
    restoreThemeMode().then((stored) => gone || applyMode(stored));
    return () => {
      gone = true;
    };
  }, []);

  const setMode = useCallback((next: ThemeMode) => {
    applyMode(next);
    storeThemeMode(next);
  }, []);

  const value = useMemo(() => {
    if (!mode) return null;
    const resolvedMode = mode === 'system' ? deviceScheme : mode;
    const isDark = resolvedMode === 'dark';
    return { theme: isDark ? darkTheme : lightTheme, mode, resolvedMode, isDark, setMode };
  }, [mode, deviceScheme, setMode]);

  return value && <ThemeContext value={value}>{children}</ThemeContext>;
}
