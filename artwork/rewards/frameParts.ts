/** Every frame is a ring for the user's picture, with a creature that looks over its top. */
import { blob, both, type Figure, group, type Paint, place, stroke } from './figure.ts';
import { ellipse, symmetric } from './outline.ts';
import { GLOSS, WHITE } from './trinkets.ts';

/**
 * The ring sits below the middle to leave room for the head. Its widest line reaches 76 + 11.5
 * from here, down to 109.5, which is inside the square's edge at 120.
 */
const RING_Y = 22;
const RING_RADIUS = 76;

export const HEAD = symmetric('M0 -88 C26 -88 43 -73 45 -52 C46 -32 26 -23 0 -23');
export const ringLine = (offset = 0) => ellipse(0, RING_Y, RING_RADIUS + offset);

/**
 * The dark line is 23 wide and the coloured one 17, so 3 units of ink remain on either side. `ink`
 * must be "#rrggbb", as alpha digits are appended.
 */
export function ring(colors: readonly string[], ink: string): Figure {
  return group(
    stroke(ringLine(), ink, 23),
    stroke(ringLine(), colors, 17),
    stroke(ringLine(-6), `${ink}30`, 5),
    stroke(ringLine(5), '#ffffff50', 2),
    stroke('M-78 18 Q-77 0 -69 -14', GLOSS, 4),
  );
}

/** Copies on the ring, pointing outwards, at these degrees from its top. */
export function onRing(angles: readonly number[], figure: Figure, offset = 0): Figure {
  // The inner place lifts the figure to the ring's top and the outer one turns it around the
  // ring's centre. At 90 degrees it lands at [76, 22].
  return group(...angles.map((angle) => place(0, RING_Y, place(0, -RING_RADIUS - offset, figure), angle)));
}

/**
 * The eye is placed twice, not mirrored, so the highlights fall on the same side in both.
 */
export function eyes(ink: string, x = 19, y = -55): Figure {
  const eye = [blob(0, 0, 6, 7.2, ink), blob(-1.8, -2.6, 2.4, 2.4, WHITE), blob(2, 2.8, 1.1, 1.1, WHITE)];
  return group(place(-x, y, eye), place(x, y, eye));
}

export const CHEEKS = both(blob(31, -42, 7, 4.5, '#ff5f8f70'));
export const BROW_LIGHT = stroke('M-31 -72 Q-25 -80 -14 -82', '#ffffff80', 3.5);

/**
 * The nose comes last and covers the upper end of the mouth line.
 */
export function snout(ink: string, nose = ink): Figure {
  return group(both(stroke('M0 -43 L0 -39 Q4 -32 9 -38', ink, 2.2)), blob(0, -45, 5, 3.6, nose));
}

export function paws(fill: Paint, ink: string): Figure {
  const toes = both(stroke('M4 3 L4 9', ink, 2));
  return both(place(50, -27, [blob(0, 0, 13, 10.5, fill, ink), toes], 32));
}
