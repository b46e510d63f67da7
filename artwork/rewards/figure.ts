/** Vector drawings as plain data, so that the same coin or box can become a picture and part of an animation. */
import { type Ctx, gradient, range } from '../canvas.ts';
import type { Picture } from '../clip.ts';
import { ellipse, type Outline, outlineOf } from './outline.ts';

/** A colour ("#rrggbb" or "#rrggbbaa"), a gradient from top to bottom, or a light that fades from the middle. */
export type Paint = string | readonly string[] | { readonly glow: string };

export interface Shape {
  readonly outline: Outline;
  readonly fill?: Paint;
  readonly line?: Paint;
  readonly width: number;
}

export interface Group {
  readonly figures: readonly Figure[];
  readonly x: number;
  readonly y: number;
  /** Degrees, clockwise. */
  readonly turn: number;
  readonly scale: number;
  readonly mirrored?: boolean;
}

export type Figure = Shape | Group;

export function part(outline: Outline | string, fill: Paint | undefined, line?: Paint, width = 3): Shape {
  return { outline: typeof outline === 'string' ? outlineOf(outline) : outline, fill, line, width };
}

export const stroke = (outline: Outline | string, line: Paint, width = 3) => part(outline, undefined, line, width);

export function blob(x: number, y: number, rx: number, ry: number, fill: Paint, line?: Paint, width = 3): Shape {
  return part(ellipse(x, y, rx, ry), fill, line, width);
}

export const glow = (x: number, y: number, radius: number, color: string) =>
  blob(x, y, radius, radius, { glow: color });

export function place(x: number, y: number, figure: Figure | readonly Figure[], turn = 0, scale = 1): Group {
  return { figures: [figure].flat(), x, y, turn, scale };
}

export const group = (...figures: Figure[]) => place(0, 0, figures);

/** What is given for the right side, and its mirror image on the left. */
export const both = (...figures: Figure[]) => group(...figures, { ...group(...figures), mirrored: true });

/** Copies, evenly turned around the origin. */
export const around = (count: number, figure: Figure) =>
  group(...range(count, (index) => place(0, 0, figure, (index * 360) / count)));

export function boundsOf({ knots }: Outline) {
  const [xs, ys] = [knots.map(({ at }) => at[0]), knots.map(({ at }) => at[1])];
  const [top, bottom] = [Math.min(...ys), Math.max(...ys)];
  return { x: (Math.min(...xs) + Math.max(...xs)) / 2, y: (top + bottom) / 2, top, bottom };
}

/** The colours of a gradient, evenly spaced. */
export function colorsOf(paint: Exclude<Paint, string>): readonly string[] {
  return 'glow' in paint ? [paint.glow, `${paint.glow.slice(0, 7)}00`] : paint;
}

function canvasPaint(ctx: Ctx, paint: Paint, outline: Outline): string | CanvasGradient {
  if (typeof paint === 'string') return paint;
  const { x, y, top, bottom } = boundsOf(outline);
  const made =
    'glow' in paint ? ctx.createRadialGradient(x, y, 0, x, y, y - top) : gradient(ctx, x, top, x, bottom, []);
  for (const [index, color] of colorsOf(paint).entries()) {
    made.addColorStop(index / (colorsOf(paint).length - 1), color);
  }
  return made;
}

function drawShape(ctx: Ctx, { outline, fill, line, width }: Shape): void {
  const { knots, closed } = outline;
  ctx.beginPath();
  for (const [index, knot] of knots.entries()) {
    const next = knots[closed ? (index + 1) % knots.length : index + 1];
    if (index === 0) ctx.moveTo(...knot.at);
    if (next) ctx.bezierCurveTo(...knot.after, ...next.before, ...next.at);
  }
  if (closed) ctx.closePath();
  if (fill) {
    ctx.fillStyle = canvasPaint(ctx, fill, outline);
    ctx.fill();
  }
  if (line) {
    Object.assign(ctx, { lineWidth: width, lineJoin: 'round', lineCap: 'round' });
    ctx.strokeStyle = canvasPaint(ctx, line, outline);
    ctx.stroke();
  }
}

function drawFigure(ctx: Ctx, figure: Figure): void {
  if ('outline' in figure) {
    drawShape(ctx, figure);
    return;
  }
  ctx.save();
  ctx.translate(figure.x, figure.y);
  ctx.rotate((figure.turn * Math.PI) / 180);
  ctx.scale(figure.mirrored ? -figure.scale : figure.scale, figure.scale);
  for (const inner of figure.figures) drawFigure(ctx, inner);
  ctx.restore();
}

/** Figures are drawn in a square of this side, with the origin in its middle. */
export const SIDE = 240;

/** `name` is its file below `assets/`. The figure's square fills the height. */
export function figurePicture(name: string, figure: Figure, height = SIDE, width = height): Picture {
  const centred = place(width / 2, height / 2, figure, 0, height / SIDE);
  return { name, file: `assets/${name}`, width, height, draw: (ctx) => drawFigure(ctx, centred) };
}
