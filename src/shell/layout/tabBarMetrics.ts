/** The floating tab bar lies over the screens: what they must keep free at their bottom. */
export const FLOATING_TAB_HEIGHT = 64;
export const FLOATING_TAB_TOP = 8;
export const FLOATING_TAB_SPACE = FLOATING_TAB_HEIGHT + FLOATING_TAB_TOP;

const LEAST_BOTTOM = 12;

export function belowTabBar(safeBottom: number): number {
  return Math.max(safeBottom, LEAST_BOTTOM);
}

/** How far from the bottom of the window a floating element stands clear of the bar. */
export function aboveTabBar(safeBottom: number): number {
  return belowTabBar(safeBottom) + FLOATING_TAB_SPACE + 8;
}
