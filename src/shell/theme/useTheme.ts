import { createContext, useContext } from 'react';
import type { Palette } from './palettes';
import type { ThemeMode } from './themeMode';

export interface ThemeState {
  theme: Palette;
  mode: ThemeMode;
  resolvedMode: 'light' | 'dark';
  isDark: boolean;
  setMode: (mode: ThemeMode) => void;
}

export const ThemeContext = createContext<ThemeState | null>(null);

export function useTheme(): ThemeState {
  const state = useContext(ThemeContext);
  if (!state) throw new Error('useTheme must be used inside ThemeProvider');
  return state;
}
