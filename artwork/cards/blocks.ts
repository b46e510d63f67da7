import { box, type Ctx, gradient, type Point, randomOf } from '../canvas.ts';
import { CARD } from './card.ts';

const EDGE = 27;
const PIXELS = 4;

/** Colours of the top and of the two sides that one sees. */
type Material = readonly [top: string, left: string, right: string];

const GRASS: Material = ['#7ccf4a', '#8a5a34', '#6f4526'];
const EARTH: Material = ['#8a5a34', '#8a5a34', '#6f4526'];
const STONE: Material = ['#a9adb8', '#8b8f9c', '#6f7382'];
const WATER: Material = ['#4db4ff', '#3a94e0', '#2b78c0'];
const WOOD: Material = ['#a87644', '#8a5c30', '#6d4520'];
const LEAVES: Material = ['#4fb03f', '#3c9433', '#2d7828'];
const GOLD: Material = ['#ffe27a', '#ffc83d', '#e09f1f'];

/** Heights of the columns, from the back to the front. */
const LAND = [
  [4, 4, 3, 3, 3],
  [4, 3, 3, 2, 2],
  [3, 3, 2, 2, 2],
  [3, 2, 2, 1, 1],
  [2, 2, 2, 1, 1],
];

/** A world of blocks that floats in the air. */
export function blocks(ctx: Ctx): void {
  ctx.fillStyle = gradient(ctx, 0, 0, 0, CARD.height, [
    [0, '#4aa8ff'],
    [0.7, '#c9ecff'],
  ]);
  ctx.fillRect(0, 0, CARD.width, CARD.height);
  box(ctx, 232, 38, 54, 54, 0, '#fff6c4');
  box(ctx, 239, 45, 40, 40, 0, '#ffe97a');
  for (const [x, y, wide] of [
    [14, 128, 86],
    [226, 148, 110],
    [-20, 330, 80],
  ] as const) {
    box(ctx, x, y, wide, 14, 0, '#ffffffd0');
    box(ctx, x + 16, y - 14, wide * 0.55, 14, 0, '#ffffffd0');
  }
  const random = randomOf(21);
  const put = (x: number, y: number, z: number, material: Material) => cube(ctx, [x, y, z], material, random);
  for (const [y, row] of LAND.entries()) {
    for (const [x, height] of row.entries()) {
      for (let z = -2 + Math.floor((x + y) / 4); z < height; z++) {
        const isTop = z === height - 1;
        put(x, y, z, isTop ? (height === 1 ? WATER : GRASS) : z < 0 ? STONE : EARTH);
      }
      if (x === 1 && y === 1) tree(put, x, y, height);
      if (x === 2 && y === 4) put(x, y, height, GOLD);
    }
  }
}

function tree(put: (x: number, y: number, z: number, material: Material) => void, x: number, y: number, z: number) {
  for (let part = 0; part < 3; part++) put(x, y, z + part, WOOD);
  for (let level = 2; level < 4; level++)
    for (const dy of [-1, 0, 1]) for (const dx of [-1, 0, 1]) put(x + dx, y + dy, z + level, LEAVES);
  put(x, y, z + 4, LEAVES);
}

function cube(ctx: Ctx, [x, y, z]: readonly [number, number, number], material: Material, random: () => number): void {
  const left = CARD.width / 2 + (x - y) * EDGE;
  const top = 196 + ((x + y) * EDGE) / 2 - z * EDGE;
  const [roof, west, east] = material;
  face(ctx, [left, top], [EDGE, EDGE / 2], [-EDGE, EDGE / 2], roof, random);
  face(ctx, [left - EDGE, top + EDGE / 2], [EDGE, EDGE / 2], [0, EDGE], west, random);
  face(ctx, [left, top + EDGE], [EDGE, -EDGE / 2], [0, EDGE], east, random);
}

/** A side with its grain of large pixels. */
function face(ctx: Ctx, [x, y]: Point, [ax, ay]: Point, [bx, by]: Point, color: string, random: () => number): void {
  ctx.save();
  ctx.transform(ax, ay, bx, by, x, y);
  ctx.fillStyle = color;
  // A little larger than it is, so that no gaps shine through.
  ctx.fillRect(-0.02, -0.02, 1.04, 1.04);
  for (let row = 0; row < PIXELS; row++) {
    for (let column = 0; column < PIXELS; column++) {
      ctx.fillStyle = random() > 0.5 ? `rgb(255 255 255 / ${random() * 0.16})` : `rgb(0 0 0 / ${random() * 0.13})`;
      ctx.fillRect(column / PIXELS, row / PIXELS, 1 / PIXELS, 1 / PIXELS);
    }
  }
  ctx.restore();
}
