import {
  between,
  box,
  type Ctx,
  disc,
  gradient,
  halo,
  mix,
  type Point,
  pick,
  range,
  type Scene,
  write,
} from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = UPRIGHT;
const LEVELS = 7;
const ROLL = 0.9;
const DROP = 0.3;
const LEG = ROLL + DROP;
const GAP = 0.6;
const MARBLES = 30;
const BARS = ['D5', 'A4', 'F#4', 'E4', 'D4', 'B3', 'A3'];
const BAR_HUES = [350, 24, 46, 130, 186, 222, 272];

const top = (level: number): number => 210 + level * 98;
const toRight = (level: number): boolean => level % 2 === 0;

/** Where a marble is, `age` seconds after it was let go. */
function place(age: number): Point | null {
  if (age < 0) return null;
  const level = Math.floor(age / LEG);
  if (level >= LEVELS) return [270, top(LEVELS) + (age - LEVELS * LEG) * 500];
  const inside = age - level * LEG;
  const [from, to] = toRight(level) ? [96, 412] : [444, 128];
  if (inside < ROLL) {
    const run = (inside / ROLL) ** 1.5;
    return [mix(from, to, run), top(level) + run * 44];
  }
  const fall = (inside - ROLL) / DROP;
  return [to + (toRight(level) ? 32 : -32) * fall, top(level) + 44 + 54 * fall * fall];
}

const STARTS = range(MARBLES, (index) => index * GAP - LEG * 5);
const landings = STARTS.flatMap((start) => range(LEVELS, (level) => ({ at: start + level * LEG, level }))).filter(
  (item) => item.at >= 0,
);

const tune = [
  ...landings.flatMap(({ at, level }) => line('bell', pick(BARS, level), { bpm: 60, from: at, gain: 0.24 })),
  ...line('pad', 'D3+A3+F#4 - - - B2+F#3+D4 - - - G2+D3+B3 - - - A2+E3+C#4 - - -', {
    bpm: 100,
    unit: 1,
    times: 2,
    gain: 0.12,
  }),
];

function marble(ctx: Ctx, [x, y]: Point, hue: number): void {
  disc(ctx, x, y, 19, `hsl(${hue} 85% 42%)`);
  disc(ctx, x - 1.5, y - 2, 16, `hsl(${hue} 90% 60%)`);
  disc(ctx, x - 6, y - 8, 5, '#ffffff');
}

function scene(): Scene {
  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
      [0, '#ffe9d6'],
      [1, '#ffc7c2'],
    ]);
    ctx.fillRect(0, 0, width, height);
    for (let row = 0; row < 13; row++)
      for (let column = 0; column < 8; column++) disc(ctx, 30 + column * 70, 50 + row * 74, 5, '#f6b6ae');
    write(ctx, 'La máquina de canicas', width / 2, 96, 36, '#5a2a4d', 'center');

    for (let level = 0; level < LEVELS; level++) {
      const hue = pick(BAR_HUES, level);
      const [x0, x1] = toRight(level) ? [70, 420] : [470, 120];
      const y = top(level) + 20;
      const rung = landings.reduce(
        (glow, item) =>
          item.level === level && time >= item.at ? Math.max(glow, 1 - between(time, item.at, item.at + 0.45)) : glow,
        0,
      );
      ctx.lineCap = 'round';
      ctx.lineWidth = 20;
      ctx.strokeStyle = '#a8615b';
      ctx.beginPath();
      ctx.moveTo(x0, y + 10);
      ctx.lineTo(x1, y + 56);
      ctx.stroke();
      ctx.lineWidth = 14;
      ctx.strokeStyle = '#d98c74';
      ctx.beginPath();
      ctx.moveTo(x0, y + 6);
      ctx.lineTo(x1, y + 52);
      ctx.stroke();
      // The bell bar on which each marble lands.
      const bar = toRight(level) ? 56 : 404;
      if (rung > 0) halo(ctx, bar + 40, y + 6, 84, `hsl(${hue} 100% 60%)`, rung * 0.8);
      box(ctx, bar, y - 4 + rung * 3, 80, 18, 9, `hsl(${hue} 85% ${54 + rung * 22}%)`);
      disc(ctx, bar + 12, y + 5 + rung * 3, 3, '#ffffff');
      disc(ctx, bar + 68, y + 5 + rung * 3, 3, '#ffffff');
    }
    STARTS.forEach((start, index) => {
      const spot = place(time - start);
      if (spot && spot[1] < height + 30) marble(ctx, spot, 200 + index * 47);
    });
    box(ctx, 150, 898, 240, 80, 24, '#7a3d66');
    box(ctx, 140, 884, 260, 26, 13, '#985080');
  };
}

export const marbleRun: Clip = { name: 'marble-run', ...UPRIGHT, seconds: 11, poster: 4.7, notes: tune, scene };
