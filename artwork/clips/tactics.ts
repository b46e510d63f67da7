/*
 * Animates a football move on a drawn pitch, from the first pass to the goal banner. `MOMENTS` is
 * the shared clock: `TEAM` and `RIVALS` give one point per moment, `along` turns such a path into
 * a position at a given time, and `PASSES` names who plays the ball from each moment on. Each
 * frame paints the pitch, then arrow, players, ball, caption and banner, so that later layers
 * cover earlier ones.
 */
import {
  at,
  between,
  box,
  type Ctx,
  disc,
  ease,
  easeOut,
  mix,
  type Point,
  pick,
  type Scene,
  shape,
  TAU,
  write,
} from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

const { height } = WIDE;
const BPM = 118;

/** The play: who has the ball when, and where everybody stands at each of its moments. */
const MOMENTS = [0.8, 2.6, 4.4, 6.2, 8, 9.4];
/**
 * One row per player and one point per entry of `MOMENTS`, so a new moment needs a new point in
 * each row here and in `RIVALS`. The row number is what `PASSES` refers to.
 */
const TEAM: readonly (readonly Point[])[] = [
  [
    [190, 270],
    [200, 270],
    [220, 270],
    [260, 270],
    [300, 270],
    [320, 270],
  ],
  [
    [330, 130],
    [350, 130],
    [420, 120],
    [520, 104],
    [560, 120],
    [570, 130],
  ],
  [
    [330, 410],
    [350, 410],
    [430, 420],
    [560, 428],
    [690, 440],
    [730, 420],
  ],
  [
    [470, 270],
    [480, 262],
    [540, 250],
    [610, 270],
    [690, 262],
    [720, 268],
  ],
  [
    [600, 150],
    [600, 160],
    [650, 130],
    [730, 150],
    [790, 218],
    [806, 236],
  ],
];
const RIVALS: readonly (readonly Point[])[] = [
  [
    [560, 270],
    [540, 266],
    [560, 230],
    [610, 230],
    [660, 230],
    [690, 240],
  ],
  [
    [670, 130],
    [670, 140],
    [680, 110],
    [740, 118],
    [760, 180],
    [770, 200],
  ],
  [
    [680, 400],
    [670, 410],
    [650, 410],
    [680, 420],
    [730, 400],
    [750, 380],
  ],
  [
    [760, 270],
    [750, 270],
    [750, 250],
    [770, 260],
    [790, 290],
    [780, 290],
  ],
  [
    [868, 270],
    [868, 270],
    [868, 262],
    [868, 272],
    [866, 300],
    [862, 300],
  ],
];
/**
 * Rows of `TEAM` in the order they play the ball, entry n starting at moment n. The receiver is
 * the next entry; the last player shoots at `GOAL`.
 */
const PASSES = [0, 1, 3, 2, 4];
/**
 * The ball is drawn 14 pixels right and down of its position, so it comes to rest at 930, 252,
 * inside the goal box that begins at x 920.
 */
const GOAL: Point = [916, 238];

/**
 * `from` counts beats, so 10 * BPM / 60 sets the bell at 10 s, when the banner reaches full size.
 */
const tune = [
  ...line('pluck', 'G4 B4 D5 . B4 . D5 G5 E4 G4 B4 . G4 . B4 E5 C4 E4 G4 . E4 . G4 C5 D4 F#4 A4 . C5 . A4 F#4', {
    bpm: BPM,
    times: 2,
    gain: 0.36,
  }),
  ...line('bass', 'G2 . . G2 . . D3 . E2 . . E2 . . B2 . C2 . . C2 . . G2 . D2 . . D2 . . A2 .', {
    bpm: BPM,
    times: 2,
    gain: 0.42,
  }),
  ...line('kick', 'x . . . x . . .', { bpm: BPM, times: 6, gain: 0.5 }),
  ...line('clap', '. . x . . . x .', { bpm: BPM, times: 6, gain: 0.3 }),
  ...line('bell', 'G5+B5+D6 . G6 . . .', { bpm: BPM, from: (10 * BPM) / 60, gain: 0.35 }),
];

/**
 * Before the first moment the player stands on the first point, and from the last moment on the
 * last one. In between, the position is eased: at 3.5 s, halfway from 2.6 to 4.4, it lies between
 * points 1 and 2. Exactly on a moment the result is that moment's point, which lets passes join
 * without a jump.
 */
function along(path: readonly Point[], time: number): Point {
  const next = MOMENTS.findIndex((moment) => moment > time);
  if (next === 0) return pick(path, 0);
  if (next < 0) return pick(path, MOMENTS.length - 1);
  const part = ease(between(time, pick(MOMENTS, next - 1), pick(MOMENTS, next)));
  const [from, to] = [pick(path, next - 1), pick(path, next)];
  return [mix(from[0], to[0], part), mix(from[1], to[1], part)];
}

/**
 * `drawn` runs from 0 to 1 and sets how far the tip has come. The head's angle uses the full way
 * from `from` to `to`, so it is right even while the line has no length.
 */
function arrow(ctx: Ctx, from: Point, to: Point, drawn: number): void {
  const tip: Point = [mix(from[0], to[0], drawn), mix(from[1], to[1], drawn)];
  ctx.strokeStyle = '#ffe45c';
  ctx.lineWidth = 5;
  ctx.lineCap = 'round';
  ctx.setLineDash([14, 12]);
  ctx.beginPath();
  ctx.moveTo(...from);
  ctx.lineTo(...tip);
  ctx.stroke();
  // The dash pattern would otherwise stay on the context for later strokes.
  ctx.setLineDash([]);
  at(
    ctx,
    ...tip,
    () =>
      shape(
        ctx,
        [
          [14, 0],
          [-8, -11],
          [-8, 11],
        ],
        '#ffe45c',
      ),
    Math.atan2(to[1] - from[1], to[0] - from[0]),
  );
}

function pitch(ctx: Ctx): void {
  for (let band = 0; band < 12; band++) {
    ctx.fillStyle = band % 2 ? '#2b9a63' : '#31a56c';
    ctx.fillRect(band * 80, 0, 80, height);
  }
  ctx.strokeStyle = '#eafff3';
  ctx.lineWidth = 4;
  ctx.strokeRect(40, 40, 880, 460);
  ctx.strokeRect(40, 150, 120, 240);
  ctx.strokeRect(800, 150, 120, 240);
  ctx.strokeRect(870, 210, 50, 120);
  ctx.strokeRect(40, 210, 50, 120);
  ctx.beginPath();
  ctx.moveTo(480, 40);
  ctx.lineTo(480, 500);
  // Moving to the arc's first point, 480 + 66, keeps a line from being drawn between the halfway
  // line and the circle.
  ctx.moveTo(546, 270);
  ctx.arc(480, 270, 66, 0, TAU);
  ctx.stroke();
  box(ctx, 920, 216, 22, 108, 3, '#eafff366');
}

function scene(): Scene {
  return (ctx, time) => {
    pitch(ctx);
    // The pass in play: the arrow is drawn first, then the ball follows it.
    let ball = along(pick(TEAM, 0), time);
    // Passes that have begun overwrite `ball` in turn, so the latest one decides. A pass ends at
    // the receiver's point for the next moment, which is where the next pass starts.
    PASSES.forEach((player, index) => {
      const start = pick(MOMENTS, index);
      // The shot has no following pass, so it gets 1.5 s of its own: from 8 to 9.5.
      const end = index + 1 < PASSES.length ? pick(MOMENTS, index + 1) : start + 1.5;
      if (time < start) return;
      const from = along(pick(TEAM, player), start);
      const receiver = PASSES[index + 1];
      const to = receiver === undefined ? GOAL : along(pick(TEAM, receiver), end);
      if (time < end) arrow(ctx, from, to, easeOut(between(time, start, start + 0.5)));
      // The ball waits until the arrow is nearly complete and arrives 0.15 s early. The first pass
      // is drawn from 0.8 s and the ball travels from 1.25 to 2.45 s.
      const part = ease(between(time, start + 0.45, end - 0.15));
      ball = [mix(from[0], to[0], part), mix(from[1], to[1], part)];
    });
    RIVALS.forEach((path, index) => {
      const [x, y] = along(path, time);
      disc(ctx, x + 2, y + 5, 21, '#1d6f47');
      disc(ctx, x, y, 21, '#ff4f5e');
      write(ctx, 'x', x, y - 2, 24, '#ffffff', 'center');
      // The goalkeeper's second disc hides the red one and its x.
      if (index === 4) disc(ctx, x, y, 21, '#ff9d3c');
    });
    TEAM.forEach((path, index) => {
      const [x, y] = along(path, time);
      disc(ctx, x + 2, y + 5, 23, '#1d6f47');
      disc(ctx, x, y, 23, '#ffffff');
      disc(ctx, x, y, 19, '#6d28ff');
      write(ctx, String(pick([4, 7, 11, 8, 9], index)), x, y + 1, 20, '#ffffff', 'center');
    });
    disc(ctx, ball[0] + 15, ball[1] + 19, 10, '#1d6f47');
    disc(ctx, ball[0] + 14, ball[1] + 14, 10, '#ffffff');
    disc(ctx, ball[0] + 14, ball[1] + 14, 4, '#22213a');

    const steps = [
      '1 · Salida desde atrás',
      '2 · Abrimos a la banda',
      '3 · Pared por dentro',
      '4 · Cambio de lado',
      '5 · Llegada al área',
    ];
    // Six moments share five captions: from 9.4 s this is 5, and the cap below keeps the fifth
    // caption. Before 0.8 s it would be -1, hence the lower bound.
    const current = Math.max(0, MOMENTS.filter((moment) => moment <= time).length - 1);
    box(ctx, 58, 444, 330, 42, 21, '#14213dd8');
    write(ctx, pick(steps, Math.min(current, 4)), 80, 466, 20, '#ffffff');
    if (time > 9.6) {
      const grown = easeOut(between(time, 9.6, 10));
      at(
        ctx,
        480,
        250,
        () => {
          box(ctx, -190, -66, 380, 132, 34, '#6d28ff');
          write(ctx, '¡GOL!', 0, 4, 84, '#ffffff', 'center');
        },
        -0.04,
        grown,
      );
    }
  };
}

export const tactics: Clip = { name: 'tactics', ...WIDE, seconds: 12, poster: 5.1, notes: tune, scene };
