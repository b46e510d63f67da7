/*
 * Composes the reward badges as plain figure data; nothing is painted here. Each badge is a group
 * whose parts run from back to front, so reordering them changes what covers what. Symmetric
 * pieces are described for the right side and mirrored, while the shield and the wreath are shared
 * between badges. Coordinates are centred on the origin, with y growing downwards.
 */
import { range } from '../canvas.ts';
import { around, blob, both, glow, group, part, place, stroke } from './figure.ts';
import { ellipse, starOutline, symmetric } from './outline.ts';
import {
  CROWN,
  FIRE,
  GLOSS,
  GOLD,
  GOLD_INK,
  gem,
  ICE,
  leaf,
  rays,
  sparkle,
  star,
  VIOLET,
  VIOLET_INK,
  WHITE,
} from './trinkets.ts';

/**
 * Both ends of this right half lie on x = 0, so the mirrored half meets it without a gap.
 */
const SHIELD = symmetric('M0 -98 Q38 -74 82 -74 C88 20 62 74 0 104');

/**
 * The gold shield shows as a rim because the coloured one on top is scaled to 0.83. That scale
 * thins its line too, from 5 to 4.15.
 */
function shield(colors: readonly string[], ink: string) {
  return group(
    part(SHIELD, GOLD, GOLD_INK, 6),
    place(
      0,
      0,
      [part(SHIELD, colors, ink, 5), part('M0 -94 Q-38 -70 -79 -70 C-84 20 -60 70 0 100 Z', '#ffffff20')],
      0,
      0.83,
    ),
    stroke('M-74 -64 Q-76 -36 -73 -14', '#ffffffc0', 4),
  );
}

/** A wreath's right half. */
const LAUREL = group(...range(6, (at) => place(0, 6, place(0, -90, leaf(GOLD, GOLD_INK), -58, 1.25), 72 + at * 18)));

/**
 * The wreath's leaves stand from 72 to 162 degrees clockwise from the top, which leaves the top
 * free for the star.
 */
export const levelShield = () =>
  group(both(LAUREL), place(0, -2, shield(['#8a4dff', '#5a1fe0', '#3a0fa3'], VIOLET_INK)), place(0, -96, star(17)));

export function verified() {
  const [ink, tick] = ['#0b3f8f', 'M-32 2 L-10 25 L34 -24'];
  const ribbon = part('M8 40 L54 30 L76 100 L50 93 L33 114 Z', ['#1746b8', '#3d8bff'], ink, 5);
  // The scalloped edge takes two rings of twelve circles. The dark ring lies wholly below the
  // light one, so its outline shows around the edge and not between neighbouring circles. The tick
  // is also drawn twice, first as a translucent shadow 6 units lower.
  return group(
    both(ribbon),
    place(0, -16, [
      around(12, blob(0, -70, 22, 22, ink, ink, 10)),
      around(12, blob(0, -70, 22, 22, '#4fc0ff')),
      blob(0, 0, 76, 76, ['#9fe6ff', '#2a9cf5']),
      blob(0, 0, 62, 62, ['#38b0ff', '#1657d9'], WHITE, 5),
      place(0, 6, stroke(tick, '#0b3f8f80', 19)),
      stroke(tick, WHITE, 19),
    ]),
    sparkle(88, -88, 20),
    sparkle(-98, 52, 13, '#5fc8ff'),
  );
}

export const elite = () =>
  group(
    both(LAUREL),
    place(0, 0, shield(VIOLET, VIOLET_INK), 0, 0.98),
    glow(0, 0, 62, '#ffb3ff80'),
    place(0, 4, CROWN, 0, 0.7),
    sparkle(88, -90, 20),
    sparkle(-100, -56, 12, '#b78cff'),
  );

export function legendary() {
  const feather = part(symmetric('M0 0 C22 -24 14 -62 0 -84'), FIRE, '#8f1d08', 4.5);
  // A feather's root is at its origin, so each turn swings it around the root. Later rows are
  // steeper, higher and larger: the last has y 16 and scale 1.25, and overlaps those before it.
  const wing = [96, 72, 48, 26].map((turn, row) => place(34, 34 - row * 6, feather, turn, 0.86 + row * 0.13));
  return group(
    both(...wing),
    place(0, 18, [
      part(starOutline(8, 90, 62), GOLD, GOLD_INK, 5),
      part(ellipse(0, 0, 56), ['#ff4d5e', '#a3102a'], '#6b0a18', 5),
      glow(0, 0, 54, '#ffb347c0'),
      place(0, 2, star(37)),
      stroke('M-44 -16 Q-37 -37 -16 -44', GLOSS, 4),
    ]),
    sparkle(0, -98, 19),
    sparkle(92, 88, 14),
    sparkle(-94, 84, 11),
  );
}

export const diamond = () =>
  group(
    rays(12, 120, '#6fdcff'),
    glow(0, 0, 112, '#8fb3ffa0'),
    place(0, 2, gem(ICE, '#12408f', 6)),
    sparkle(-52, -58, 28, WHITE),
    sparkle(86, -84, 19, '#5fc8ff'),
    sparkle(78, 62, 15, '#c9a8ff'),
    sparkle(-82, 66, 11, '#5fc8ff'),
  );
