import type { EdgeInsets } from 'react-native-safe-area-context';
import { appLayout } from '@/shell/layout/appLayout';
import { aboveTabBar } from '@/shell/layout/tabBarMetrics';

/** A place in the window, in points. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const MINI_PLAYER_HEIGHT = 66;
const MINI_MARGIN = 12;
const MINI_TABLET_WIDTH = 360;

/** Where the mini bar of an own video floats. */
export function miniPlayerFrame(
  width: number,
  height: number,
  insets: Pick<EdgeInsets, 'right' | 'bottom'>,
  tablet: boolean,
): Frame & { bottom: number } {
  const barWidth = tablet ? MINI_TABLET_WIDTH : Math.max(1, width - 2 * MINI_MARGIN);
  const bottom = aboveTabBar(insets.bottom);
  return {
    width: barWidth,
    height: MINI_PLAYER_HEIGHT,
    x: tablet ? width - insets.right - MINI_MARGIN - barWidth : MINI_MARGIN,
    y: height - bottom - MINI_PLAYER_HEIGHT,
    bottom,
  };
}

/** How long the last stretch of minimising takes, in milliseconds. */
export function minimizeFinishDuration(progress: number): number {
  return Math.round(Math.max(90, 240 * (1 - Math.min(1, Math.max(0, progress)))));
}

/** Above the external player's picture. */
export const EXTERNAL_TOOLBAR_HEIGHT = 48;

const LEAST_PICTURE_HEIGHT = 200;
/** For the page below a player, where the window is low. */
const LEAST_PAGE_HEIGHT = 250;

/** How high a full player's picture is: as wanted, unless too little of `room` would be left for its page. */
export function pictureHeight(wanted: number, room: number): number {
  return Math.max(LEAST_PICTURE_HEIGHT, Math.min(wanted, room - LEAST_PAGE_HEIGHT));
}

/** Where the external player sits: the panel's corner, and the size of the picture below its toolbar. */
export function externalPlayerLayout(
  width: number,
  height: number,
  topInset: number,
  bottomInset: number,
  leftInset = 0,
  rightInset = 0,
): { full: Frame; mini: Frame } {
  const { tablet, mainWidth, playerX, miniWidth } = appLayout(width, height, leftInset, rightInset);
  const usable = width - leftInset - rightInset;
  const fullWidth = tablet ? mainWidth : Math.min(usable, 920);
  const wantedHeight = Math.min((fullWidth * 9) / 16, tablet ? 440 : Number.POSITIVE_INFINITY);
  const full = {
    x: tablet ? playerX : leftInset + (usable - fullWidth) / 2,
    y: topInset,
    width: fullWidth,
    height: pictureHeight(wantedHeight, height - topInset - bottomInset - EXTERNAL_TOOLBAR_HEIGHT),
  };
  const miniHeight = Math.max(200, (miniWidth * 9) / 16);
  const mini = {
    x: Math.max(leftInset, width - rightInset - miniWidth - 12),
    y: Math.max(topInset, height - bottomInset - 74 - miniHeight - EXTERNAL_TOOLBAR_HEIGHT),
    width: miniWidth,
    height: miniHeight,
  };
  return { full, mini };
}
