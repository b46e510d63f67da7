import { useMemo } from 'react';
import { useTheme } from '@/shell/theme/useTheme';

/** `muted` is the secondary text on `accentSurface`, where the theme's own grey is too faint. */
const MENU_COLORS = {
  light: { surface: '#F7F7FA', accentSurface: '#F0EBFB', danger: '#AD2839', muted: '#565C6A' },
  dark: { surface: '#18181E', accentSurface: '#292139', danger: '#FF989E', muted: '#B4B4BE' },
};

/** The theme's palette, with the colours of the menus and their pages. */
export function useMenuColors() {
  const { theme, resolvedMode } = useTheme();
  return useMemo(() => ({ ...theme, ...MENU_COLORS[resolvedMode] }), [theme, resolvedMode]);
}
