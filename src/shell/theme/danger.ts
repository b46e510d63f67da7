/** Fills and icons of what deletes, reports or went wrong. */
export const DANGER = '#E34D62';

/** The same for small texts, which need more contrast. */
export function dangerText(isDark: boolean): string {
  return isDark ? '#FF8494' : '#C42F47';
}

/** A soft background behind them. */
export function dangerTint(isDark: boolean): string {
  return isDark ? '#321C24' : '#FFF0F2';
}
