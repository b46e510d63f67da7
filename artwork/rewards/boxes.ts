/** Gift boxes and chests. Lid and body are separate, so that an animation can lift the lid. */
import { blob, both, type Figure, group, part, place, stroke } from './figure.ts';
import { rounded, symmetric } from './outline.ts';
import { CROWN, GLOSS, GOLD, GOLD_INK, ICE, jewel, PINK, star, VIOLET, VIOLET_INK } from './trinkets.ts';

/**
 * Both figures use the same coordinates: drawn without any shift, body first and lid over it, they
 * make a closed box.
 */
export interface Box {
  readonly body: Figure;
  readonly lid: Figure;
}

/**
 * Give at least two paper colours, as gradient stops are spaced by the count less one. `ink` and
 * `ribbonInk` must be "#rrggbb", because two alpha digits are appended to them.
 */
function giftBox(paper: readonly string[], ink: string, ribbon: readonly string[], ribbonInk: string): Box {
  const loop = 'M0 -40 C10 -84 62 -96 58 -62 C55 -42 24 -38 0 -40 Z';
  const dots = [blob(32, 24, 5, 5, GLOSS), blob(50, 46, 5, 5, GLOSS), blob(32, 68, 5, 5, GLOSS)];
  // The lid reaches down to 0 and the body starts at -12, so they overlap when closed. The
  // translucent band on the body ends at 10, and its lowest 10 units show below the lid as a
  // shadow.
  return {
    body: group(
      part(rounded(-66, -12, 132, 100, 14), paper, ink, 6),
      both(...dots),
      part(rounded(-15, -12, 30, 100, 1), ribbon, ribbonInk, 4),
      part(rounded(-63, -9, 126, 19, 1), `${ink}50`),
    ),
    lid: group(
      both(part(loop, ribbon, ribbonInk, 5), part('M12 -46 C24 -66 44 -72 42 -60 Q38 -48 12 -46 Z', `${ribbonInk}70`)),
      part(rounded(-78, -40, 156, 40, 12), paper.slice(0, 2), ink, 6),
      stroke('M-65 -28 L-32 -28', GLOSS, 5),
      part(rounded(-17, -40, 34, 40, 1), ribbon, ribbonInk, 4),
      blob(0, -45, 15, 13, ribbon, ribbonInk, 5),
    ),
  };
}

/**
 * `wood` needs at least three colours, since the body drops the first and still has to make a
 * gradient. `top` is drawn before the lid's wood, which hides its lower part; the default group
 * draws nothing. The clasp belongs to the lid and lifts with it.
 */
function chest(wood: readonly string[], ink: string, clasp: Figure, top: Figure = group()): Box {
  return {
    body: group(
      part(symmetric('M0 6 L84 6 L78 78 Q77 88 66 88 L0 88'), wood.slice(1), ink, 6),
      stroke('M-78 48 L78 48', `${ink}70`, 3),
      both(part(rounded(44, 6, 20, 82, 2), GOLD, GOLD_INK, 4), blob(54, 40, 3.4, 3.4, GOLD_INK)),
      both(part('M80 60 L78 80 Q77 89 66 89 L40 89 Q48 64 80 60 Z', GOLD, GOLD_INK, 4)),
      part(rounded(-88, 2, 176, 16, 6), GOLD, GOLD_INK, 4),
    ),
    lid: group(
      top,
      part(symmetric('M0 -62 L48 -62 C76 -62 86 -34 85 0 L0 0'), wood, ink, 6),
      stroke('M-78 -32 L78 -32', `${ink}50`, 3),
      stroke('M-32 -50 L10 -50', GLOSS, 5),
      both(part('M38 -64 L56 -63 Q66 -40 65 0 L44 0 Q46 -40 38 -64 Z', GOLD, GOLD_INK, 4)),
      part(rounded(-90, -12, 180, 16, 6), GOLD, GOLD_INK, 4),
      part(symmetric('M0 -26 L28 -16 C30 16 18 32 0 42'), GOLD, GOLD_INK, 4.5),
      place(0, 4, clasp),
    ),
  };
}

export const GIFT = giftBox(VIOLET, VIOLET_INK, GOLD, GOLD_INK);
export const COMMON_BOX = giftBox(['#9ff5c8', '#2fcf8f', '#12966b'], '#0a4636', ['#ffffff', '#ffe9c4'], '#8a5a2b');
export const RARE_BOX = giftBox(['#9fdcff', '#3d9bff', '#1f55d9'], '#0f2a73', PINK, '#8a0f4d');
export const EPIC_BOX = chest(VIOLET, VIOLET_INK, jewel(0, 0, 19, ICE, '#12408f'));
/**
 * The crown is passed as `top`, so it is part of the lid and moves with it.
 */
export const LEGENDARY_BOX = chest(
  ['#ff8a6b', '#e82f45', '#9c0f35'],
  '#54081c',
  star(15, ['#ffffff', '#ff4d6d', '#c9103d'], '#54081c'),
  place(0, -80, CROWN, 0, 0.42),
);
