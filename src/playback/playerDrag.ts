import type { Frame } from './frames';

/** How far a finger has moved since it went down, and its speed downwards in points per millisecond. */
export interface DragMeasure {
  dx: number;
  dy: number;
  vy: number;
}

interface DragStart {
  dx: number;
  dy: number;
  /** Where the finger went down. */
  x0: number;
  y0: number;
}

/** Whether a released drag minimises the external player. */
export function shouldMinimizeExternal(dy: number, dx: number, vy: number): boolean {
  return dy > 1.2 * Math.abs(dx) && (dy >= 90 || (dy > 24 && vy > 0.65));
}

/** A drag starts in the middle of the picture or of the toolbar: the player's own buttons lie at the edges. */
export function canStartPlayerDrag({ dx, dy, x0, y0 }: DragStart, frame: Frame, toolbarHeight = 0): boolean {
  'worklet';
  if (dy <= 22 || dy <= 1.5 * Math.abs(dx)) return false;
  const x = x0 - frame.x;
  const y = y0 - frame.y;
  if (!Number.isFinite(x) || !Number.isFinite(y) || x < 0 || x > frame.width || y < 0) return false;
  if (y < toolbarHeight) return x >= 48 && x <= frame.width - 48;
  const depth = y - toolbarHeight;
  return depth >= 44 && depth < frame.height - 52;
}
