import { VESK_PRIMARY } from './palettes';

/** The brand colour for links and other small texts, which need more contrast on a dark page. */
export function primaryText(isDark: boolean): string {
  return isDark ? '#B79AFF' : VESK_PRIMARY;
}

/** A soft background behind them. */
export function primaryTint(isDark: boolean): string {
  return isDark ? '#251A3F' : '#F3EDFF';
}
