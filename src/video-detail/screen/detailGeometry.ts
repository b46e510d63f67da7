import type { EdgeInsets } from 'react-native-safe-area-context';
import { type Frame, miniPlayerFrame, pictureHeight } from '@/playback/frames';
import { appLayout } from '@/shell/layout/appLayout';

const PHONE_PLAYER_HEIGHT = 260;
const TOOLBAR_HEIGHT = 48;

export interface DetailGeometry {
  tablet: boolean;
  /** Where the player lies: its picture is as high as the frame says, below the toolbar. */
  frame: Frame;
  toolbarHeight: number;
  sidebar: { left: number; width: number };
  /** What the player's panel becomes on its way into the mini bar. */
  target: { x: number; y: number; scaleX: number; scaleY: number };
}

/** Without a `playerHeight` the player has the height of a video. */
export function detailGeometry(
  width: number,
  height: number,
  insets: EdgeInsets,
  playerHeight?: number,
): DetailGeometry {
  const { tablet, mainWidth, playerX, sidebarWidth, gap } = appLayout(width, height, insets.left, insets.right);
  const mini = miniPlayerFrame(width, height, insets, tablet);
  const toolbarHeight = tablet ? TOOLBAR_HEIGHT : 0;
  const wantedHeight = tablet ? Math.min((mainWidth * 9) / 16, 440) : PHONE_PLAYER_HEIGHT;
  const frame = {
    x: tablet ? playerX : 0,
    y: insets.top,
    width: tablet ? mainWidth : width,
    height: playerHeight ?? pictureHeight(wantedHeight, height - insets.top - insets.bottom - toolbarHeight),
  };
  const panel = frame.height + toolbarHeight;
  const drop = Math.max(0, mini.y - insets.top);
  return {
    tablet,
    frame,
    toolbarHeight,
    sidebar: { left: frame.x + frame.width + gap, width: sidebarWidth },
    target: {
      x: tablet ? mini.x + mini.width / 2 - (frame.x + frame.width / 2) : 0,
      // It shrinks about its centre.
      y: Math.max(0, drop - (panel - mini.height) / 2),
      scaleX: mini.width / Math.max(frame.width, 1),
      scaleY: mini.height / panel,
    },
  };
}
