/** The measures of the tab bar, which floats over the screens. */
export const FLOATING_TAB_HEIGHT = 64;
export const FLOATING_TAB_TOP = 8;
export const FLOATING_TAB_SPACE = FLOATING_TAB_HEIGHT + FLOATING_TAB_TOP;

const LEAST_BOTTOM = 12;

export function belowTabBar(safeBottom: number): number {
  return Math.max(safeBottom, LEAST_BOTTOM);
}

/** The bottom offset at which a floating element clears the tab bar. */
export function aboveTabBar(safeBottom: number): number {
  return belowTabBar(safeBottom) + FLOATING_TAB_SPACE + 8;
}
