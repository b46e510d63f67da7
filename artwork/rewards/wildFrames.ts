import { blob, both, glow, group, part, place, stroke } from './figure.ts';
import { BROW_LIGHT, CHEEKS, eyes, HEAD, onRing, paws, ring, ringLine, snout } from './frameParts.ts';
import { symmetric } from './outline.ts';
import { FIRE, flame, flower, GOLD, GOLD_INK, ICE, jewel, leaf, PINK, sparkle, star, WHITE } from './trinkets.ts';

const EAR = symmetric('M0 0 C17 -8 12 -26 0 -34');
const INNER_EAR = symmetric('M0 -7 C8 -12 5 -21 0 -26');
/** A narrow right eye with a slit, for the two creatures that aren't tame. */
const fierceEye = (iris: readonly string[], ink: string) =>
  group(part('M9 -51 Q16 -62 32 -64 C34 -48 18 -44 9 -51 Z', iris, ink, 2.4), blob(22, -55, 2.4, 6, ink));

export function deer() {
  const [ink, fur] = ['#5a2c10', ['#e8a562', '#c4742f']];
  const antler = ['M16 -82 Q26 -102 56 -102 Q72 -103 78 -112', 'M28 -96 Q22 -104 25 -113', 'M48 -102 Q46 -108 50 -114'];
  const green = leaf(['#a6f0a0', '#1fa866'], '#0d5238');
  const sprig = group(place(0, 0, green, -42, 0.9), place(0, 2, green, -112, 0.75));
  return group(
    ring(['#8ff0c4', '#22b884', '#0d8062'], '#0a4636'),
    both(onRing([92, 112, 132, 152], sprig), onRing([102, 142], blob(0, 0, 4, 4, '#ff5470', '#7a1025', 1.8))),
    both(
      ...antler.map((branch) => stroke(branch, GOLD_INK, 11)),
      ...antler.map((branch) => stroke(branch, '#ffd35c', 6)),
    ),
    both(place(35, -67, [part(EAR, fur, ink), part(INNER_EAR, '#ffd6c4')], 72)),
    part(HEAD, fur, ink),
    part(symmetric('M0 -52 C10 -52 6 -68 22 -68 C38 -66 40 -48 36 -38 Q24 -25 0 -25'), '#ffeed6'),
    both(blob(10, -76, 2.8, 2.8, '#fff6e8')),
    blob(0, -70, 2.8, 2.8, '#fff6e8'),
    eyes('#33190a', 21, -53),
    place(0, -1, CHEEKS, 0, 0.9),
    snout(ink),
    paws(['#c4742f', '#6b3a16'], ink),
    both(flower(22, 97, 11, WHITE, '#8f3566')),
    flower(0, 99, 15, '#ff9fc9', '#8f3566'),
    sparkle(-98, -48, 11),
    sparkle(98, -56, 9),
  );
}

export function unicorn() {
  const [ink, fur] = ['#5b2fb0', [WHITE, '#f0e6ff']];
  const puffs = 'M-26 12 C-42 12 -40 -10 -24 -8 C-22 -26 4 -28 8 -12 C20 -20 32 -10 28 -2 C42 0 38 12 28 12 Z';
  const cloud = part(puffs, [WHITE, '#dfe6ff'], ink, 2.6);
  const feathers = 'M72 36 C70 0 92 -8 114 -34 Q120 -12 106 0 L115 -2 Q114 16 100 20 L108 22 Q98 42 72 36 Z';
  const rainbow = ['#ff7ab8', '#ffc94d', '#7aeaa8', '#5fc8ff'];
  return group(
    both(part(feathers, [WHITE, '#ffd6f2', '#c9b3ff'], ink, 2.6)),
    stroke(ringLine(), ink, 25),
    ...rainbow.map((color, band) => stroke(ringLine(7.2 - band * 4.8), color, 5.2)),
    both(blob(42, -62, 14, 16, ['#ffa6d8', '#b78cff'], ink), blob(48, -44, 12, 12, ['#9fe6ff', '#b78cff'], ink)),
    both(place(27, -76, [part(EAR, fur, ink), part(INNER_EAR, '#ffb3dc')], 26, 0.9)),
    part(HEAD, fur, ink),
    part('M2 -90 C28 -96 42 -76 32 -64 Q26 -74 2 -74 Z', ['#9fe6ff', '#8f9cff'], ink, 2.4),
    part('M10 -88 C-16 -100 -44 -82 -38 -62 C-22 -70 2 -62 10 -88 Z', ['#ffb3dc', '#ff6fb5'], ink, 2.4),
    glow(0, -102, 18, '#ffe27ac0'),
    part(symmetric('M0 -117 L10 -80 Q6 -75 0 -75'), GOLD, GOLD_INK, 2.6),
    stroke('M-8 -85 L6 -92', GOLD_INK, 1.8),
    stroke('M-5 -97 L3 -102', GOLD_INK, 1.8),
    blob(0, -35, 19, 10.5, '#ffd6ea'),
    both(stroke('M12 -54 Q20 -45 28 -54', ink, 2.8), stroke('M27 -53 L32 -51', ink, 2), blob(6, -38, 1.7, 2.2, ink)),
    stroke('M-6 -32 Q0 -28 6 -32', ink, 2),
    CHEEKS,
    both(place(46, 92, cloud, -16, 0.9)),
    place(0, 98, star(16)),
    sparkle(-78, -78, 12, '#ff8fc4'),
    sparkle(76, -88, 10, '#5fc8ff'),
    sparkle(102, 76, 8),
    sparkle(-102, 72, 8),
  );
}

export function dragon() {
  const [ink, hide] = ['#5c0a14', ['#ff6a4d', '#d1202f']];
  const wing = 'M56 -22 Q62 -66 88 -84 Q116 -58 116 -4 Q106 -20 99 -14 Q104 6 100 26 Q90 8 78 16 Z';
  const spike = part('M-8 0 Q-5 -11 -6 -19 Q6 -12 9 0 Z', GOLD, GOLD_INK, 2.2);
  const fire = flame(FIRE, '#a3230a');
  return group(
    both(part(wing, ['#ffc94d', '#ff7a2e', '#e0392b'], ink), stroke('M88 -82 Q98 -50 99 -15', ink, 2.2)),
    both(stroke('M88 -82 Q84 -40 74 -10', ink, 2.2), onRing([102, 119, 136], spike, 9)),
    ring(['#ff7a5c', '#e02a35', '#a3102a'], ink),
    both(onRing([66, 76, 86, 96, 106, 116, 126, 136, 146], stroke('M-2 -6 Q5 0 -2 6', '#ffc94dc0', 2))),
    both(part('M16 -82 Q38 -92 38 -116 Q58 -92 36 -70 Z', ['#fffbe6', '#ffc94d'], GOLD_INK)),
    both(part('M40 -68 L60 -70 L52 -59 L62 -52 L43 -42 Z', GOLD, ink, 2.4)),
    part(symmetric('M0 -102 L9 -84 L0 -84'), GOLD, ink, 2.4),
    part(HEAD, hide, ink),
    BROW_LIGHT,
    part(symmetric('M0 -80 L5 -72 L0 -64'), GOLD),
    both(fierceEye(['#fff7a8', '#ffc21f'], ink), part('M9 -28 L13 -15 L18 -30 Z', WHITE, ink, 2)),
    blob(0, -35, 24, 11.5, ['#ffa07a', '#f0563f'], ink, 2.4),
    both(place(9, -37, blob(0, 0, 2.2, 3.2, ink), 30)),
    both(place(22, 108, fire, 48, 0.85)),
    place(0, 112, fire, 0, 1.05),
    jewel(0, 100, 17, ['#c4ffe0', '#2fe09a', '#0d8f62'], '#0a4636'),
    sparkle(-102, 80, 10),
    sparkle(104, 84, 8),
  );
}

export function devil() {
  const [ink, neon, skin] = ['#1a0533', '#ff3df0', ['#6324c9', '#2f0d6b']];
  const wing = 'M66 -8 Q80 -50 114 -58 Q108 -36 116 -16 Q102 -18 105 6 Q92 2 88 28 Z';
  const tail = 'M56 84 C84 112 108 98 102 70';
  const fire = flame(['#ff3df0', '#9257ff', '#3de0ff'], ink, '#eaffff');
  return group(
    ...[44, 37, 30].map((width) => stroke(ringLine(), `${neon}1c`, width)),
    both(stroke(wing, `${neon}40`, 8), part(wing, skin, neon, 2.6), stroke('M111 -55 Q88 -26 82 6', '#ff3df090', 1.8)),
    stroke(tail, ink, 9),
    stroke(tail, neon, 4.5),
    place(101, 66, part(symmetric('M0 -18 L12 6 L0 2'), PINK, ink, 2.6), -10),
    stroke(ringLine(), ink, 23),
    stroke(ringLine(), ['#3d1491', '#24085c'], 17),
    stroke(ringLine(7), [neon, '#ff5c7a'], 3.4),
    stroke(ringLine(-7), '#3de0ff', 3),
    both(onRing([78, 98, 118, 138], part(symmetric('M0 -3.6 L3.6 0 L0 3.6'), '#ffd6fb'))),
    both(
      glow(44, -94, 25, '#ff3d7a90'),
      part('M18 -83 Q42 -88 40 -116 C64 -98 58 -74 39 -66 Z', ['#ffb3c9', '#ff2e63'], ink),
    ),
    stroke(HEAD, `${neon}50`, 9),
    part(HEAD, skin, neon),
    BROW_LIGHT,
    both(glow(21, -55, 19, '#3de0ff80'), fierceEye(ICE, ink)),
    part('M-20 -41 Q0 -35 20 -41 C13 -24 -13 -24 -20 -41 Z', ink, neon, 2),
    both(part('M7 -37.5 L11 -29 L15 -39 Z', WHITE)),
    paws(skin, neon),
    both(place(20, 112, fire, 34, 0.75)),
    place(0, 116, fire),
    sparkle(-82, -84, 11, '#3de0ff'),
    sparkle(84, -88, 9, neon),
    sparkle(-98, 82, 10, neon),
  );
}
