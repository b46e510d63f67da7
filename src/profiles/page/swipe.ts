/* The rules of swiping between sections. Distances are in points, speeds in points per millisecond. */

/** The content never moves farther than this. */
export const SLIDE = 64;

/** Undefined while the finger hasn't made its way clear. */
export function swipeDirection(dx: number, dy: number): 'horizontal' | 'vertical' | undefined {
  const [across, down] = [Math.abs(dx), Math.abs(dy)];
  if (across < 7 && down < 7) return undefined;
  if (down >= across) return 'vertical';
  return across > 1.3 * down ? 'horizontal' : undefined;
}

/** How far the content follows the finger: hardly at all where no section lies beyond. */
export function dragOffset(dx: number, hasNeighbour: boolean): number {
  return SLIDE * Math.tanh(dx / 160) * (hasNeighbour ? 1 : 0.2);
}

/** Whether letting go changes the section: after a long drag, or a short flick. */
export function isSwipe(dx: number, vx: number): boolean {
  return Math.abs(dx) >= 56 || (Math.abs(dx) > 18 && Math.abs(vx) > 0.5 && dx * vx > 0);
}
