/** Writes figures and their movements in the Lottie format. Its short field names are the format's own. */
import type { Point } from '../canvas.ts';
import { boundsOf, colorsOf, type Figure, type Paint, type Shape, SIDE } from './figure.ts';
import type { Outline } from './outline.ts';

/** Values by frame. Between two of them the movement eases in and out, unless the layer is `steady`. */
type Keys<Value> = Readonly<Record<number, Value>>;

/**
 * One figure with its movements. A movement that is left out keeps its resting value: no shift, no
 * turn, full size and full opacity.
 */
export interface Layer {
  readonly figure: Figure;
  /** The point of the figure that stays in place while it turns and grows. */
  readonly pivot?: Point;
  /**
   * Added to the figure's own position, in units of the square.
   */
  readonly shift?: Keys<Point>;
  readonly turn?: Keys<number>;
  readonly scale?: Keys<number>;
  readonly opacity?: Keys<number>;
  readonly steady?: boolean;
}

const FRAME_RATE = 30;
const ROUND = 2;

/**
 * The format's wrapper for a value that doesn't move; `a: 1` marks one with keys.
 */
const fixed = (k: unknown) => ({ a: 0, k });

/** Red, green, blue and alpha, each from 0 to 1. */
function channels(color: string): number[] {
  // Without alpha digits the last slice is empty and counts as `ff`, so "#2fd694" is opaque, while
  // the `a0` in "#ffd84da0" gives 160 / 255, about 0.63. Three-digit colours would be misread.
  return [1, 3, 5, 7].map((at) => Number.parseInt(color.slice(at, at + 2) || 'ff', 16) / 255);
}

function paintFields(paint: Paint, outline: Outline): object {
  if (typeof paint === 'string') {
    const [red, green, blue, alpha = 1] = channels(paint);
    return { c: fixed([red, green, blue, 1]), o: fixed(alpha * 100) };
  }
  const { x, y, top, bottom } = boundsOf(outline);
  // Three colours get the offsets 0, 0.5 and 1. A single colour would divide zero by zero.
  const stops = colorsOf(paint).map((color, index, all) => [index / (all.length - 1), ...channels(color)]);
  // Alpha travels as pairs of offset and value behind all the colours, and is left out when every
  // stop is opaque. A glow has two stops: 8 colour numbers, then 4 for alpha, with `p` still 2.
  const alphas = stops.some((stop) => stop[4] !== 1) ? stops.flatMap((stop) => [stop[0], stop[4]]) : [];
  return {
    ...('glow' in paint ? { t: 2, s: fixed([x, y]), h: fixed(0), a: fixed(0) } : { t: 1, s: fixed([x, top]) }),
    e: fixed([x, bottom]),
    g: { p: stops.length, k: fixed([...stops.flatMap((stop) => stop.slice(0, 4)), ...alphas]) },
    o: fixed(100),
  };
}

function shapeItems({ outline, fill, line, width }: Shape): object[] {
  const { knots, closed } = outline;
  // Knots hold absolute control points, but the format wants them relative to their own point. A
  // plain corner gives [0, 0].
  const relative = (side: 'before' | 'after') =>
    knots.map((knot) => [knot[side][0] - knot.at[0], knot[side][1] - knot.at[1]]);
  const path = { c: closed, v: knots.map(({ at }) => at), i: relative('before'), o: relative('after') };
  const pen = { w: fixed(width), lc: ROUND, lj: ROUND };
  // The line stands before the fill because earlier items lie on top, which matches the canvas,
  // where the line is painted last.
  return [
    { ty: 'sh', ks: fixed(path) },
    ...(line ? [{ ty: typeof line === 'string' ? 'st' : 'gs', ...pen, ...paintFields(line, outline) }] : []),
    ...(fill ? [{ ty: typeof fill === 'string' ? 'fl' : 'gf', r: 1, ...paintFields(fill, outline) }] : []),
  ];
}

/** The format lists what lies on top first. */
function groupOf(figure: Figure): object {
  const isShape = 'outline' in figure;
  const { x = 0, y = 0, turn = 0, scale = 1, mirrored = false } = isShape ? {} : figure;
  const size = [scale * (mirrored ? -100 : 100), scale * 100];
  const transform = { ty: 'tr', a: fixed([0, 0]), p: fixed([x, y]), s: fixed(size), r: fixed(turn), o: fixed(100) };
  // `map` makes a new array, so reversing it leaves the figure as it was. The transform is added
  // afterwards because it has to be the group's last item.
  return { ty: 'gr', it: [...(isShape ? shapeItems(figure) : figure.figures.map(groupOf).reverse()), transform] };
}

function transformOf({ pivot = [0, 0], shift, turn, scale, opacity, steady }: Layer): object {
  // At 0.5 both handles lie on the straight diagonal, so the speed is constant. At 0 the movement
  // starts and stops gently.
  const pull = steady ? 0.5 : 0;
  const easing = { o: { x: 0.5, y: pull }, i: { x: 0.5, y: 1 - pull } };
  function moving<Value>(keys: Keys<Value> | undefined, rest: Value, written: (value: Value) => number | number[]) {
    if (!keys) return fixed(written(rest));
    // `Object.entries` lists whole-number keys in ascending order, so frames come out sorted
    // however a layer was written. `flat` wraps a lone number in an array and leaves a list as it
    // is.
    return {
      a: 1,
      k: Object.entries(keys).map(([t, value]) => ({ t: Number(t), s: [written(value)].flat(), ...easing })),
    };
  }
  // The position includes the pivot, which cancels the anchor and keeps a resting figure centred.
  // With pivot [0, 88] and shift [0, -22] it is [120, 186].
  return {
    a: fixed([...pivot, 0]),
    p: moving<Point>(shift, [0, 0], ([x, y]) => [SIDE / 2 + pivot[0] + x, SIDE / 2 + pivot[1] + y, 0]),
    r: moving(turn, 0, (degrees) => degrees),
    s: moving(scale, 1, (factor) => [factor * 100, factor * 100, 100]),
    o: moving(opacity, 1, (part) => part * 100),
  };
}

/** The layers are given from back to front. */
export function lottieFile(frames: number, layers: readonly Layer[]): string {
  const span = { ip: 0, op: frames };
  // The format wants the front layer first. `toReversed` copies, so the caller's list keeps its
  // order.
  const written = layers.toReversed().map((layer, index) => {
    return { ty: 4, ind: index + 1, ...span, st: 0, sr: 1, ks: transformOf(layer), shapes: [groupOf(layer.figure)] };
  });
  const document = { v: '5.7.0', fr: FRAME_RATE, ...span, w: SIDE, h: SIDE, assets: [], layers: written };
  // Each number is cut to two decimals, colour channels and gradient offsets included, to keep the
  // text short.
  return JSON.stringify(document, (_, value) => (typeof value === 'number' ? Math.round(value * 100) / 100 : value));
}
