export const TABLET_MIN_WIDTH = 720;
export const TABLET_MIN_HEIGHT = 600;

const PAGE_WIDTH = 1360;
const HOME_WIDTH = 1280;
const TABLET_GUTTER = 24;
const HOME_CARD_GAP = 20;

export interface AppLayout {
  tablet: boolean;
  gutter: number;
  /** Between the main column and the sidebar. */
  gap: number;
  pageWidth: number;
  sidebarWidth: number;
  mainWidth: number;
  /** The left edge of the centred page. */
  pageX: number;
  playerX: number;
  homeWidth: number;
  homeCardWidth: number;
  miniWidth: number;
}

/** Widths and offsets of the phone and the tablet layout, in points, for a window and its insets at both sides. */
export function appLayout(width: number, height: number, leftInset = 0, rightInset = 0): AppLayout {
  const usable = Math.max(1, width - leftInset - rightInset);
  const pageWidth = Math.min(usable, PAGE_WIDTH);
  const homeWidth = Math.min(usable, HOME_WIDTH);
  const pageX = leftInset + (usable - pageWidth) / 2;

  if (usable < TABLET_MIN_WIDTH || height < TABLET_MIN_HEIGHT) {
    return {
      tablet: false,
      gutter: 0,
      gap: 0,
      pageWidth,
      sidebarWidth: 0,
      mainWidth: usable,
      pageX,
      playerX: leftInset,
      homeWidth,
      homeCardWidth: usable,
      miniWidth: Math.max(200, Math.min(320, usable - 24)),
    };
  }

  const inner = pageWidth - 2 * TABLET_GUTTER;
  const sidebarWidth = Math.min(380, Math.max(280, inner * 0.31));
  return {
    tablet: true,
    gutter: TABLET_GUTTER,
    gap: TABLET_GUTTER,
    pageWidth,
    sidebarWidth,
    mainWidth: inner - TABLET_GUTTER - sidebarWidth,
    pageX,
    playerX: pageX + TABLET_GUTTER,
    homeWidth,
    homeCardWidth: (homeWidth - 2 * TABLET_GUTTER - HOME_CARD_GAP) / 2,
    miniWidth: Math.min(360, usable - 24),
  };
}
