import { type Point, range, TAU } from '../canvas.ts';

/** A point of an outline, with the control points of the curves that arrive at it and leave it. */
export interface Knot {
  readonly before: Point;
  readonly at: Point;
  readonly after: Point;
}

export interface Outline {
  readonly knots: readonly Knot[];
  readonly closed: boolean;
}

const corner = (at: Point): Knot => ({ before: at, at, after: at });
const toward = ([x, y]: Point, [x1, y1]: Point, part: number): Point => [x + (x1 - x) * part, y + (y1 - y) * part];

/** Reads one SVG path made of the absolute commands M, L, Q, C and Z, each written out with its letter. */
export function outlineOf(path: string): Outline {
  const knots: Knot[] = [];
  for (const [, command, numbers = ''] of path.matchAll(/([MLQC])([^A-Z]*)/g)) {
    const [x0 = 0, y0 = 0, x1 = 0, y1 = 0, x2 = 0, y2 = 0] = numbers.trim().split(/\s+/).map(Number);
    const first: Point = [x0, y0];
    const second: Point = [x1, y1];
    const last = command === 'Q' || command === 'C' ? knots.pop() : undefined;
    if (!last) knots.push(corner(first));
    else if (command === 'C') knots.push({ ...last, after: first }, { ...corner([x2, y2]), before: second });
    else {
      const arrival = { ...corner(second), before: toward(second, first, 2 / 3) };
      knots.push({ ...last, after: toward(last.at, first, 2 / 3) }, arrival);
    }
  }
  return { knots, closed: path.endsWith('Z') };
}

/** Closes the right half of a shape with its mirror image. */
export function symmetric(half: string): Outline {
  const { knots } = outlineOf(half);
  const flip = ([x, y]: Point): Point => [-x, y];
  const left = knots.map(({ before, at, after }) => ({ before: flip(after), at: flip(at), after: flip(before) }));
  return { knots: [...knots, ...left.reverse()], closed: true };
}

export function ellipse(x: number, y: number, rx: number, ry = rx): Outline {
  // With control points this far out, four curves are a circle to the eye.
  const reach = 0.5523;
  const knots = range(4, (quarter): Knot => {
    const [cos, sin] = [Math.cos((quarter * TAU) / 4), Math.sin((quarter * TAU) / 4)];
    const along = (part: number): Point => [x + rx * (cos - sin * part), y + ry * (sin + cos * part)];
    return { before: along(-reach), at: along(0), after: along(reach) };
  });
  return { knots, closed: true };
}

export function rounded(x: number, y: number, width: number, height: number, radius: number): Outline {
  const [right, bottom] = [x + width, y + height];
  return outlineOf(
    `M${x + radius} ${y} L${right - radius} ${y} Q${right} ${y} ${right} ${y + radius} ` +
      `L${right} ${bottom - radius} Q${right} ${bottom} ${right - radius} ${bottom} ` +
      `L${x + radius} ${bottom} Q${x} ${bottom} ${x} ${bottom - radius} ` +
      `L${x} ${y + radius} Q${x} ${y} ${x + radius} ${y} Z`,
  );
}

/** Around the origin, with one tip straight up. */
export function starOutline(tips: number, outer: number, inner: number): Outline {
  const knots = range(tips * 2, (index) => {
    const [angle, radius] = [(index * TAU) / (tips * 2), index % 2 ? inner : outer];
    return corner([Math.sin(angle) * radius, -Math.cos(angle) * radius]);
  });
  return { knots, closed: true };
}
