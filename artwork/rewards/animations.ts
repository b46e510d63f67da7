/*
 * Builds the reward animations as lists of layers and turns them into Lottie text while the module
 * loads. Layers run from back to front, and each helper returns one or more of them for a scene to
 * spread into its list. Most helpers take a start frame, which is how a scene lets its movements
 * follow or overlap each other. Looping scenes must end on the values they began with, whereas
 * scenes that play once must look finished on their last frame.
 */
import { type Point, pick, randomOf, range, TAU } from '../canvas.ts';
import { levelShield } from './badges.ts';
import { type Box, COMMON_BOX, EPIC_BOX, GIFT, LEGENDARY_BOX, RARE_BOX } from './boxes.ts';
import { type Figure, glow, group, part, place } from './figure.ts';
import { type Layer, lottieFile } from './lottie.ts';
import { rounded } from './outline.ts';
import { coin, GLINT, rays, star } from './trinkets.ts';

/**
 * Frames in a loop: three seconds at 30 frames a second. Keys at 0 and here must show the same
 * picture.
 */
const LOOP = 90;
/**
 * The end frame is not shown itself, so final keys stand at `ONCE - 1`, which is 59.
 */
const ONCE = 60;
/**
 * The middle of a box's lower edge: a gift's body starts at -12 and is 100 high, so it ends at 88.
 * Boxes rock on this point.
 */
const FLOOR: Point = [0, 88];
const CONFETTI = ['#ff4fa8', '#ffc933', '#3dc8ff', '#2fd694', '#9257ff'];

const SPARKLE_SPOTS: readonly Point[] = [
  [-92, -72],
  [96, -52],
  [102, 70],
  [-102, 48],
];

/** They take turns, and every other one shows while the animation stands still. */
function twinkles(count: number, color: string): Layer[] {
  // The pivot is the sparkle's own spot, so it shrinks in place instead of sliding towards the
  // middle. The turning frames are 34, 41, 48 and 55, which keeps the sparkles out of step.
  return SPARKLE_SPOTS.slice(0, count).map((pivot, index) => {
    const [first, second] = index % 2 ? [0.2, 1] : [1, 0.2];
    const figure = place(...pivot, part(GLINT, color), 0, 1.8 - index * 0.15);
    return { figure, pivot, scale: { 0: first, [34 + index * 7]: second, [LOOP]: first } };
  });
}

function aura(color: string): Layer[] {
  return [
    // After one turn by the angle between two beams, the loop joins without a jump.
    { figure: rays(10, 118, color), turn: { 0: 0, [LOOP]: 36 }, steady: true },
    { figure: glow(0, 0, 118, `${color}c0`), opacity: { 0: 0.6, 45: 1, [LOOP]: 0.6 } },
  ];
}

/** The box rocks and its lid jumps, starting at this frame. */
function rattle({ body, lid }: Box, at: number, light: string): Layer[] {
  // Body and lid share these turns and the same pivot, so the lid stays seated while the box
  // rocks. The last key is 29 frames after the start and has to fit in the loop: the epic box
  // starts at 56 and rests at 85.
  const turn = { [at]: 0, [at + 5]: -6, [at + 11]: 6, [at + 17]: -4, [at + 23]: 2, [at + 29]: 0 };
  const shift: Layer['shift'] = { [at + 4]: [0, 0], [at + 13]: [0, -22], [at + 24]: [0, 0] };
  return [
    { figure: glow(0, -14, 70, light), opacity: { [at + 4]: 0, [at + 13]: 1, [at + 24]: 0 } },
    { figure: body, pivot: FLOOR, turn },
    { figure: lid, pivot: FLOOR, turn, shift },
  ];
}

function tremble({ body, lid }: Box): Layer {
  // Keys at 0, 3, 6 and so on to 90. Step 30 is even like step 0, so both ends are at -2 degrees
  // and the loop closes.
  const turn = Object.fromEntries(range(LOOP / 3 + 1, (step) => [step * 3, step % 2 ? 2 : -2]));
  return { figure: place(0, 6, [body, lid]), pivot: FLOOR, turn };
}

const popIn = (figure: Figure): Layer => ({ figure, scale: { 0: 0, 10: 1.12, 16: 0.96, 21: 1 } });

/** Light, and confetti that flies out and stays: the last frame is the picture that people keep looking at. */
function celebration(at: number): Layer[] {
  const random = randomOf(3);
  const confetti = range(16, (index): Layer => {
    // Sixteen directions, 22.5 degrees apart before the random part, spread the pieces around the
    // whole circle.
    const [angle, reach] = [(index / 16) * TAU + random() * 0.3, 90 + random() * 18];
    const [x, y] = [Math.cos(angle) * reach, Math.sin(angle) * reach];
    return {
      figure: part(index % 3 ? rounded(-5, -2.5, 10, 5, 1.5) : GLINT, pick(CONFETTI, index)),
      shift: { [at]: [0, 0], [at + 12]: [x, y - 6], [ONCE - 1]: [x, y] },
      turn: { [at]: 0, [ONCE - 1]: 180 + random() * 360 },
      scale: { [at]: 0, [at + 8]: 1 },
    };
  });
  const light = group(rays(12, 118, '#ffc933'), glow(0, 0, 100, '#ffd84da0'));
  return [{ figure: light, scale: { [at]: 0, [at + 12]: 1 }, turn: { [at]: 0, [ONCE - 1]: 45 } }, ...confetti];
}

/**
 * Throws a figure from just below the middle to its spot, 10 units too high at first. With start
 * 27 and spot [26, 4] it is at [0, 20] in frame 27, [26, -6] in 39 and [26, 4] in 51. The scale of
 * 0 hides it until the start.
 */
function thrown(figure: Figure, at: number, [x, y]: Point): Layer {
  return {
    figure,
    shift: { [at]: [0, 20], [at + 12]: [x, y - 10], [at + 24]: [x, y] },
    scale: { [at]: 0, [at + 10]: 1 },
  };
}

function openingGift(): Layer[] {
  const smaller = (figure: Figure) => place(0, 30, figure, 0, 0.74);
  const wobble = { 10: 0, 13: -7, 17: 7, 21: 0 };
  // The wobble ends at frame 21, where the lid's shift begins, so the lid leaves the box without a
  // jump.
  const lid: Layer = {
    ...popIn(smaller(GIFT.lid)),
    turn: { ...wobble, 33: 30, 44: 24 },
    shift: { 21: [0, 0], 33: [46, -68], 44: [44, -60] },
  };
  // Coins and star come before the body, so they rise from behind it. The lid is last and passes
  // in front of everything.
  return [
    ...celebration(21),
    thrown(coin(0, 0, 18, -16), 23, [-52, -26]),
    thrown(coin(0, 0, 15, 20), 27, [26, 4]),
    thrown(star(24), 25, [-14, -10]),
    { ...popIn(smaller(GIFT.body)), turn: wobble },
    lid,
  ];
}

const coinShower = (): Layer[] => [
  ...celebration(6),
  thrown(coin(0, 0, 30, -20), 8, [-54, 28]),
  thrown(coin(0, 0, 26, 20), 11, [56, 32]),
  popIn(coin(0, 0, 56)),
];

const levelUp = (): Layer[] => [...celebration(6), popIn(place(0, 0, [levelShield(), star(38)], 0, 0.7))];

/** The Lottie files, by their place below `assets/`. */
export const ANIMATIONS = Object.entries({
  'box-common': lottieFile(LOOP, [...rattle(COMMON_BOX, 4, '#d6ffe9'), ...twinkles(2, '#2fd694')]),
  'box-rare': lottieFile(LOOP, [...rattle(RARE_BOX, 30, '#c4f0ff'), ...twinkles(3, '#3dc8ff')]),
  'box-epic': lottieFile(LOOP, [...aura('#b78cff'), ...rattle(EPIC_BOX, 56, '#fff3a8'), ...twinkles(4, '#e07aff')]),
  'box-legendary': lottieFile(LOOP, [...aura('#ffc933'), tremble(LEGENDARY_BOX), ...twinkles(4, '#ffb81f')]),
  gift: lottieFile(ONCE, openingGift()),
  coins: lottieFile(ONCE, coinShower()),
  level: lottieFile(ONCE, levelUp()),
}).map(([name, text]) => ({ name: `rewards/animations/${name}.json`, text }));
