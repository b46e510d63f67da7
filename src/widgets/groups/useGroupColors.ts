import { useTheme } from '@/shell/theme/useTheme';

/** `soft` lies behind intros and icon tiles. The theme's secondary text is too pale on it: `onSoft` replaces it. */
const LIGHT = { soft: '#F4EFFF', onSoft: '#5B6270' };
const DARK = { soft: '#282033', onSoft: '#B4B0BF' };

/** The theme's colours, and the tints of the group and promotion pages. */
export function useGroupColors() {
  const { theme, isDark } = useTheme();
  return { ...theme, ...(isDark ? DARK : LIGHT), onAccent: theme.onFill };
}
