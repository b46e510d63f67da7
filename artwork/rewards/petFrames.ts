import { blob, both, group, part, place, stroke } from './figure.ts';
import { BROW_LIGHT, CHEEKS, eyes, HEAD, onRing, paws, ring, snout } from './frameParts.ts';
import { rounded, symmetric } from './outline.ts';
import { CROWN, flower, GLOSS, GOLD, GOLD_INK, leaf, PINK, sparkle, WHITE } from './trinkets.ts';

const GREEN = ['#b6f36b', '#3fbf57'];
const GREEN_INK = '#14602f';

export function bear() {
  const [ink, fur] = ['#5a2c10', ['#d9975a', '#a8632c']];
  const wing = blob(0, -8, 5, 8, '#eafaff', ink, 2);
  const bee = [
    place(-3, -4, wing, -25),
    place(3, -4, wing, 20),
    blob(0, 0, 12, 9, GOLD, ink, 2.5),
    stroke('M1 -8 Q3 0 1 8', ink),
    stroke('M7 -6 Q8 0 7 6', ink),
    blob(-6, -1, 1.6, 1.6, ink),
  ];
  const honeyPot = [
    part(symmetric('M0 -16 L16 -16 C30 -4 28 18 12 20 L0 20'), ['#e58a4a', '#a8481c'], ink),
    part('M-18 -14 L18 -14 L18 -4 Q13 2 9 -4 L8 6 Q3 13 -1 6 L-2 -3 Q-6 -6 -9 0 Q-16 5 -18 -5 Z', GOLD, ink, 2),
    part(rounded(-21, -22, 42, 10, 5), GOLD, ink),
  ];
  return group(
    ring(['#ffe58a', '#ffb92e', '#e8820c'], ink),
    both(onRing([88, 112, 136], part(symmetric('M0 -5 L4.4 -2.5 L4.4 2.5 L0 5'), '#fff6c9c0'))),
    both(blob(35, -84, 17, 17, fur, ink), blob(35, -84, 9, 9, '#ffd9b0')),
    part(HEAD, fur, ink),
    BROW_LIGHT,
    blob(0, -40, 17, 13, '#ffe9cf'),
    eyes(ink, 22),
    CHEEKS,
    snout(ink),
    paws(fur, ink),
    place(0, 95, honeyPot),
    place(92, -52, bee, 14),
    sparkle(-92, -50, 11),
    sparkle(96, 88, 8),
  );
}

export function frog() {
  const ink = GREEN_INK;
  const petal = part(symmetric('M0 0 Q18 -14 0 -34'), ['#fff0f8', '#ff74b8'], '#a3195f', 2.4);
  const reed = [stroke('M0 0 L0 -72', ink), part(rounded(-5, -66, 10, 28, 5), ['#c98a4b', '#8a4f1f'], '#5a2c10', 2.4)];
  return group(
    both(place(74, 82, reed, 24), place(70, 88, leaf(GREEN, ink), 58, 1.5)),
    ring(['#9ff5e0', '#2fcfae', '#1595b8'], '#0c5560'),
    both(onRing([84, 104, 122], blob(0, 0, 3.6, 3.6, '#ffffff60', WHITE, 1.4))),
    place(0, -92, CROWN, 0, 0.26),
    both(blob(27, -76, 19, 19, GREEN, ink)),
    blob(0, -50, 50, 28, ['#8fe562', '#3fbf57'], ink),
    both(blob(27, -76, 17.5, 17.5, ['#b6f36b', '#85e061']), blob(27, -77, 12, 12, WHITE)),
    eyes('#12301c', 26, -77),
    place(0, -6, CHEEKS, 0, 1.06),
    part('M-17 -50 Q0 -46 17 -50 C14 -29 -14 -29 -17 -50 Z', '#8a1738', ink, 2.4),
    blob(0, -38.5, 7, 3.4, '#ff8aa8'),
    paws(GREEN, ink),
    blob(0, 104, 44, 12, GREEN, ink),
    place(0, 105, [...[-68, 68, -34, 34, 0].map((turn) => place(0, 0, petal, turn)), blob(0, -4, 6, 5, GOLD)]),
    sparkle(-90, -58, 10, '#5fe3d0'),
    sparkle(88, -66, 12, '#5fe3d0'),
  );
}

export function bunny() {
  const [ink, fur] = ['#8f3566', [WHITE, '#ffe3f0']];
  const ear = [blob(0, -24, 12.5, 27, fur, ink), blob(0, -22, 5.5, 18, ['#ff8fc0', '#ffc2de'])];
  const carrot = [
    ...[60, 120, 90].map((turn) => place(18, 0, leaf(GREEN, GREEN_INK), turn, 0.85)),
    part('M-34 0 Q-8 -14 14 -12 C27 -10 27 10 14 12 Q-8 14 -34 0 Z', ['#ffb347', '#f76b15'], '#8f3508'),
    stroke('M6 -11 L6 -4', '#8f3508', 2),
    stroke('M-8 9 L-8 3', '#8f3508', 2),
  ];
  return group(
    ring(['#ffd6ea', '#ff8fc4', '#e85fb0'], ink),
    both(onRing([78, 94, 110], blob(0, 0, 3.4, 3.4, WHITE))),
    place(-16, -67, ear, -14),
    place(17, -68, ear, 32),
    place(0, 1, [part(HEAD, fur, ink), part(rounded(-4, -37, 8, 9, 2), WHITE, ink, 1.8)], 0, 0.92),
    place(0, 1, [eyes('#4a1633'), CHEEKS, snout(ink, '#ff5f9e')], 0, 0.92),
    flower(-31, -70, 9, '#c9a8ff', '#5b2fb0'),
    paws(fur, ink),
    both(flower(61, 70, 13, WHITE, ink), flower(44, 86, 9, '#c9a8ff', '#5b2fb0')),
    place(-2, 99, carrot, -14),
    sparkle(-88, -58, 12, '#ff8fc4'),
    sparkle(94, -40, 9, '#ff8fc4'),
  );
}

export function cat() {
  const [ink, fur, stripe] = ['#6b2a0c', ['#ffc670', '#f78f2e'], '#d1620f'];
  const tail = 'M62 80 C104 92 112 62 102 44 C96 32 98 20 108 18';
  const bow = both(part('M0 0 L26 -15 Q35 0 26 15 Z', PINK, '#8a0f4d'), stroke('M8 -1 L20 -4', '#8a0f4d80', 2));
  const bell = [blob(0, 0, 13, 13, GOLD, GOLD_INK), stroke('M0 4 L0 12', GOLD_INK), blob(0, 3, 3, 3, GOLD_INK)];
  return group(
    stroke(tail, ink, 17),
    stroke(tail, ['#fff3e0', '#ffb14f', '#f78f2e'], 11),
    ring(['#d2b3ff', '#9257ff', '#6324e0'], '#2f0f7a'),
    both(onRing([82, 106, 130], part(symmetric('M0 -2 C5 -9 11 0 0 6'), '#ffe3f6'))),
    both(
      part('M10 -84 Q24 -104 41 -110 Q50 -90 43 -64 Z', fur, ink),
      part('M22 -84 L37 -99 Q41 -86 38 -74 Z', '#ff9fb5'),
    ),
    part(HEAD, fur, ink),
    stroke('M0 -85 L0 -72', stripe, 4.5),
    both(stroke('M11 -84 L9 -75', stripe, 4)),
    blob(0, -38, 17, 12, '#fff3e0'),
    eyes('#3d1605', 21),
    CHEEKS,
    snout(ink, '#f0507f'),
    both(stroke('M36 -52 L60 -58', ink, 2), stroke('M37 -46 L62 -46', ink, 2)),
    paws(['#fff8ec', '#ffdcae'], ink),
    place(0, 95, [bow, place(0, 6, [...bell, stroke('M-8 -4 Q-6 -8 -2 -9', WHITE, 2.2)])]),
    sparkle(-90, -56, 12, '#b78cff'),
    sparkle(84, -76, 9),
    sparkle(-94, 86, 8),
  );
}

export function puppy() {
  const [ink, fur] = ['#54301a', ['#fffaf0', '#f5dcb4']];
  const toes = [blob(0, -4, 1.9, 2.2, WHITE), both(blob(4.6, -1.6, 1.9, 2.2, WHITE))];
  const bone = symmetric('M0 -7 L20 -7 C24 -22 46 -14 36 0 C46 14 24 22 20 7 L0 7');
  return group(
    ring(['#a8e2ff', '#45a8ff', '#2563eb'], '#12357f'),
    both(onRing([84, 108, 132], group(blob(0, 2.6, 3.8, 3.2, WHITE), ...toes))),
    part(HEAD, fur, ink),
    blob(20, -58, 13, 15, '#e0a466'),
    both(part('M22 -86 C44 -98 66 -78 66 -54 C66 -38 46 -38 43 -54 Q40 -76 22 -86 Z', ['#c9803f', '#8a4a1f'], ink)),
    eyes('#33190a'),
    place(0, 2, CHEEKS, 0, 0.94),
    part(symmetric('M0 -38 L6 -36 C9 -18 3 -19 0 -19'), ['#f0507f', '#ff9fb5'], ink, 2),
    both(part('M0 -43 L0 -39 Q5 -31 11 -38', '#f9e6c6', ink, 2.2)),
    blob(0, -46, 7, 5, '#33190a'),
    blob(-2, -47.5, 2.4, 1.2, GLOSS),
    paws(fur, ink),
    place(0, 98, part(bone, fur, ink), -8),
    sparkle(-92, -70, 10, '#5fc0ff'),
    sparkle(92, -72, 12),
    sparkle(94, 88, 8, '#5fc0ff'),
  );
}
