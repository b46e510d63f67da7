import { at, box, type Ctx, disc, oval, type Point, type Scene, shape } from '../canvas.ts';
import type { Picture } from '../clip.ts';

/** Three pixels for each point of the cards on the home screen. A title covers the lowest third. */
export const CARD = { width: 324, height: 444 };

/** `name` is its file below `assets/`. */
export function card(name: string, draw: Scene): Picture {
  return { name, file: `assets/${name}`, ...CARD, draw };
}

export interface Outfit {
  suit: string;
  trousers: string;
  accent: string;
  skin: string;
}

/** A small adventurer who stands on the origin and holds both arms up. */
export function adventurer(ctx: Ctx, { suit, trousers, accent, skin }: Outfit): void {
  for (const side of [-1, 1]) {
    at(ctx, side * 9, -40, () => box(ctx, -8, 0, 16, 40, 7, trousers), side * -0.12);
    box(ctx, side * 13 - 10, -9, 21, 10, 5, '#1c1530');
    at(ctx, side * 18, -78, () => box(ctx, -6, -44, 12, 48, 6, suit), side * 0.32);
    disc(ctx, side * 32, -122, 8, accent);
  }
  box(ctx, -29, -88, 58, 44, 12, '#2a2145');
  box(ctx, -21, -90, 42, 54, 13, suit);
  box(ctx, -21, -50, 42, 9, 3, '#1c1530');
  shape(ctx, triangle(-12, -90, 12, -90, 0, -70), accent);
  disc(ctx, 0, -107, 19, skin);
  box(ctx, -20, -128, 40, 23, [20, 20, 5, 5], accent);
  box(ctx, -17, -110, 34, 12, 6, '#1c1530');
  oval(ctx, -8, -105, 5, 2, '#ffffff70');
}

export function triangle(x0: number, y0: number, x1: number, y1: number, x2: number, y2: number): Point[] {
  return [
    [x0, y0],
    [x1, y1],
    [x2, y2],
  ];
}

/** Stands on the origin. */
export function palm(ctx: Ctx, height: number, color: string): void {
  ctx.strokeStyle = color;
  ctx.lineCap = 'round';
  ctx.lineWidth = height / 15;
  ctx.beginPath();
  ctx.moveTo(0, 0);
  ctx.quadraticCurveTo(height * 0.02, -height * 0.55, height * 0.12, -height);
  ctx.stroke();
  for (const turn of [-2.9, -2.4, -1.8, -1.2, -0.6, -0.15]) {
    at(
      ctx,
      height * 0.12,
      -height,
      () => {
        ctx.fillStyle = color;
        ctx.beginPath();
        ctx.moveTo(0, 0);
        ctx.quadraticCurveTo(height * 0.24, -height * 0.15, height * 0.46, height * 0.08 * Math.cos(turn) ** 2);
        ctx.quadraticCurveTo(height * 0.22, -height * 0.01, 0, 0);
        ctx.fill();
      },
      turn,
    );
  }
}
