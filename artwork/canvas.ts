/** What the scenes share. Everything is a function of its arguments, so that a second run draws the same pictures. */

export type Ctx = CanvasRenderingContext2D;
export type Scene = (ctx: Ctx, time: number) => void;

export const TAU = Math.PI * 2;
export const FONT = '"Noto Sans", sans-serif';

export function randomOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

export const clamp = (value: number, low = 0, high = 1): number => Math.min(high, Math.max(low, value));
export const mix = (from: number, to: number, amount: number): number => from + (to - from) * amount;
export const between = (value: number, from: number, to: number): number => clamp((value - from) / (to - from));
export const ease = (amount: number): number => amount * amount * (3 - 2 * amount);
export const easeOut = (amount: number): number => 1 - (1 - amount) ** 3;
export const wrap = (value: number, size: number): number => ((value % size) + size) % size;

/** The list repeats without end. */
export function pick<T>(list: readonly T[], index: number): T {
  const item = list[wrap(Math.floor(index), list.length)];
  if (item === undefined) throw new Error('Nothing to pick from.');
  return item;
}

export function range<T>(count: number, make: (index: number) => T): T[] {
  return Array.from({ length: count }, (_, index) => make(index));
}

export type Stops = readonly (readonly [number, string])[];

export function gradient(ctx: Ctx, x0: number, y0: number, x1: number, y1: number, stops: Stops): CanvasGradient {
  const made = ctx.createLinearGradient(x0, y0, x1, y1);
  for (const [at, color] of stops) made.addColorStop(at, color);
  return made;
}

export function halo(ctx: Ctx, x: number, y: number, radius: number, color: string, strength = 1): void {
  const made = ctx.createRadialGradient(x, y, 0, x, y, radius);
  made.addColorStop(0, color);
  // "transparent" is a see-through black and would leave a dark rim.
  made.addColorStop(1, `rgb(from ${color} r g b / 0)`);
  ctx.save();
  ctx.globalAlpha *= strength;
  ctx.fillStyle = made;
  ctx.fillRect(x - radius, y - radius, radius * 2, radius * 2);
  ctx.restore();
}

export function disc(ctx: Ctx, x: number, y: number, radius: number, fill: string | CanvasGradient): void {
  ctx.fillStyle = fill;
  ctx.beginPath();
  ctx.arc(x, y, Math.max(0, radius), 0, TAU);
  ctx.fill();
}

export function oval(ctx: Ctx, x: number, y: number, rx: number, ry: number, fill: string | CanvasGradient, turn = 0) {
  ctx.fillStyle = fill;
  ctx.beginPath();
  ctx.ellipse(x, y, Math.max(0, rx), Math.max(0, ry), turn, 0, TAU);
  ctx.fill();
}

export function box(
  ctx: Ctx,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number | number[],
  fill: string | CanvasGradient,
): void {
  ctx.fillStyle = fill;
  ctx.beginPath();
  ctx.roundRect(x, y, width, height, radius);
  ctx.fill();
}

export type Point = readonly [number, number];

export function trace(ctx: Ctx, points: readonly Point[], close = true): void {
  ctx.beginPath();
  points.forEach(([x, y], index) => {
    if (index === 0) ctx.moveTo(x, y);
    else ctx.lineTo(x, y);
  });
  if (close) ctx.closePath();
}

export function shape(ctx: Ctx, points: readonly Point[], fill: string | CanvasGradient): void {
  trace(ctx, points);
  ctx.fillStyle = fill;
  ctx.fill();
}

export function write(
  ctx: Ctx,
  text: string,
  x: number,
  y: number,
  size: number,
  color: string,
  align: CanvasTextAlign = 'left',
): void {
  ctx.font = `bold ${size}px ${FONT}`;
  ctx.textAlign = align;
  ctx.textBaseline = 'middle';
  ctx.fillStyle = color;
  ctx.fillText(text, x, y);
}

/** Draws with the origin moved, turned and scaled, and puts everything back afterwards. */
export function at(ctx: Ctx, x: number, y: number, draw: () => void, turn = 0, scale = 1): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.rotate(turn);
  ctx.scale(scale, scale);
  draw();
  ctx.restore();
}
