/** The small things that frames, badges and boxes share. Each is drawn around the origin. */
import { around, blob, both, type Figure, glow, group, type Paint, part, place, stroke } from './figure.ts';
import { starOutline, symmetric } from './outline.ts';

export const WHITE = '#ffffff';
export const GLOSS = '#ffffff99';
export const GOLD = ['#fff3a8', '#ffc933', '#f08c12'];
export const GOLD_INK = '#9a4a06';
export const VIOLET = ['#b78cff', '#7a3bff', '#4c14c9'];
export const VIOLET_INK = '#2a0a73';
export const PINK = ['#ffb3dc', '#ff4fa8', '#d81b7c'];
export const ICE = ['#e4fbff', '#6fdcff', '#2a8cf0'];
export const FIRE = ['#ff4d2e', '#ff9a1f', '#ffd84d'];

export const GLINT = symmetric('M0 -10 Q1.4 -1.4 10 0 Q1.4 1.4 0 10');

export function sparkle(x: number, y: number, size: number, color = '#ffd84d'): Figure {
  return place(x, y, [glow(0, 0, 11, `${color}80`), part(GLINT, color), blob(0, 0, 1.6, 1.6, WHITE)], 0, size / 10);
}

export function star(size: number, fill: Paint = GOLD, ink = GOLD_INK): Figure {
  const outline = starOutline(5, size, size * 0.52);
  return group(stroke(outline, ink, size * 0.2 + 5), part(outline, fill, fill, size * 0.2));
}

/** Its radius is 100. */
export const COIN = group(
  blob(0, 9, 96, 96, '#c96a08', GOLD_INK, 8),
  blob(0, -4, 96, 96, GOLD, GOLD_INK, 8),
  blob(0, -4, 71, 71, ['#f09a14', '#ffd54a'], '#d97c0b', 5),
  place(0, 5, part(starOutline(5, 47, 24), '#d0730a', '#d0730a', 12)),
  place(0, -2, part(starOutline(5, 47, 24), ['#fffdf0', '#ffe27a'], ['#fffdf0', '#ffe27a'], 12)),
  stroke('M-79 -30 Q-66 -69 -27 -84', '#ffffffd0', 8),
);

export const coin = (x: number, y: number, radius: number, turn = 0) => place(x, y, COIN, turn, radius / 100);

/** A cut stone, 200 wide. */
export function gem([light = WHITE, middle = WHITE, dark = WHITE]: readonly string[], ink: string, line = 9): Figure {
  const edge = symmetric('M0 -66 L56 -66 L100 -14 L0 96');
  return group(
    part(edge, [middle, dark]),
    both(part('M0 -66 L56 -66 L38 -14 Z', middle), part('M56 -66 L100 -14 L38 -14 Z', [light, middle])),
    part('M0 -66 L38 -14 L-38 -14 Z', [WHITE, light]),
    part('M-38 -14 L38 -14 L0 96 Z', [light, middle]),
    part('M-100 -14 L-38 -14 L0 96 Z', '#ffffff30'),
    part('M38 -14 L100 -14 L0 96 Z', `${ink}38`),
    stroke('M-96 -14 L96 -14', GLOSS, 3),
    stroke(edge, ink, line),
  );
}

export const jewel = (x: number, y: number, size: number, colors: readonly string[], ink: string) =>
  place(x, y, gem(colors, ink, 260 / size), 0, size / 100);

/** 150 wide. */
export const CROWN = group(
  part(symmetric('M0 -58 Q12 -18 34 -6 Q54 -14 70 -38 L58 36 L0 36'), GOLD, GOLD_INK, 6),
  both(blob(70, -41, 10, 10, GOLD, GOLD_INK, 5)),
  blob(0, -61, 12, 12, GOLD, GOLD_INK, 5),
  part(symmetric('M0 28 L58 28 Q68 40 58 52 L0 52'), GOLD, GOLD_INK, 6),
  part(symmetric('M0 -16 L12 2 L0 20'), PINK, '#8a0f4d', 3),
  both(blob(38, 12, 6, 6, ICE, '#12508f', 2.5)),
  stroke('M-48 37 L-14 37', GLOSS, 4),
);

export function flower(x: number, y: number, size: number, color: string, ink: string): Figure {
  const petals = [around(5, blob(0, -6, 5.6, 6, ink, ink, 3)), around(5, blob(0, -6, 5.2, 5.6, color))];
  return place(x, y, [...petals, blob(0, 0, 3.6, 3.6, GOLD)], x, size / 10);
}

/** Grows upwards from the origin. */
export function leaf(fill: Paint, ink: string): Figure {
  return group(part(symmetric('M0 0 Q14 -12 0 -28'), fill, ink, 2.2), stroke('M0 -3 L0 -17', `${ink}70`, 1.5));
}

/** Burns upwards from the origin. */
export function flame(fill: Paint, ink: string, core = '#fff3b0'): Figure {
  const tongue = 'M0 0 C-20 0 -19 -18 -12 -28 Q-10 -21 -6 -20 Q-9 -36 4 -46 Q3 -34 12 -25 C20 -15 17 0 0 0 Z';
  return group(part(tongue, fill, ink, 2.5), place(0, -3, part(tongue, core), 0, 0.45));
}

/** Beams of light that fade outwards. */
export function rays(count: number, length: number, color: string): Figure {
  const half = (length * 1.5) / count;
  return around(count, part(`M0 0 L${-half} ${-length} L${half} ${-length} Z`, [`${color}00`, `${color}e0`]));
}
