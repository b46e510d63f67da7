/*
 * Draws ten seconds of an upright space shooter in which a ship slides under falling rocks and
 * shoots them one after another. The rock list is built once at load and drives the rest: the tune
 * puts a zap and a snare on each hit, `steer` derives the ship's place from the hit times, and the
 * frame function moves, shoots and bursts each rock by its age. Frames keep nothing for the next
 * one, so a moment can be drawn without those before it.
 */
import {
  at,
  between,
  box,
  type Ctx,
  disc,
  ease,
  gradient,
  halo,
  mix,
  pick,
  randomOf,
  range,
  type Scene,
  shape,
  TAU,
  wrap,
  write,
} from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = UPRIGHT;
const SHIP = 800;
const BPM = 140;
/**
 * Seconds from one hit to the next, one and a half beats: 60 / 140 * 1.5 is about 0.643.
 */
const SHOT = (60 / BPM) * 1.5;
/**
 * Pixels per second, as it multiplies an age in seconds.
 */
const FALL = 170;

interface Rock {
  x: number;
  /** When the ray reaches it. */
  hit: number;
  size: number;
}

/**
 * Rock sizes take their values from this at load and `scene` takes the stars from it afterwards,
 * so another number of rocks changes the stars too.
 */
const random = randomOf(33);
/**
 * The sine scatters x between 90 and 450: rock 0 gets 270, rock 1 about 392. Rocks 15 to 17 are
 * hit after the ten seconds are over, but they are already falling into view by then.
 */
const rocks: Rock[] = range(18, (index) => ({
  x: mix(90, 450, (Math.sin(index * 2.4) + 1) / 2),
  hit: 0.8 + index * SHOT,
  size: 30 + random() * 24,
}));

const tune = [
  ...line('bass', 'E2 E2 E3 E2 G2 E2 E3 D3 C2 C2 C3 C2 D2 D2 D3 B2', { bpm: BPM, times: 3, gain: 0.42 }),
  ...line('kick', 'x . . . x . . .', { bpm: BPM, times: 6, gain: 0.5 }),
  ...line('hat', 'x x . x x x . x', { bpm: BPM, times: 6, gain: 0.22 }),
  ...line('lead', 'B4 - G4 . E4 . G4 A4 B4 - D5 - A4 - F#4 .', { bpm: BPM, times: 3, gain: 0.18 }),
  ...rocks.flatMap((rock) => [
    ...line('lead', 'B6 E6 B5', { bpm: 2400, from: (rock.hit - 0.12) * 40, gain: 0.1 }),
    ...line('snare', 'x', { bpm: 60, from: rock.hit, gain: 0.4 }),
  ]),
];

/**
 * The origin is the middle of the ship, with the nose at y -54. Flames and wings come first so
 * that the hull covers their inner ends.
 */
function ship(ctx: Ctx, time: number, lean: number): void {
  const flame = 34 + Math.sin(time * 60) * 9;
  shape(
    ctx,
    [
      [-11, 34],
      [11, 34],
      [0, 40 + flame],
    ],
    '#ff8a3d',
  );
  shape(
    ctx,
    [
      [-6, 34],
      [6, 34],
      [0, 34 + flame * 0.7],
    ],
    '#fff0a0',
  );
  shape(
    ctx,
    [
      [-12, 2],
      [-56, 34],
      [-52, 44],
      [-10, 32],
    ],
    '#7b3cff',
  );
  shape(
    ctx,
    [
      [12, 2],
      [56, 34],
      [52, 44],
      [10, 32],
    ],
    '#5b22d6',
  );
  box(ctx, -58, 12, 8, 34, 4, '#e9e4ff');
  box(ctx, 50, 12, 8, 34, 4, '#cfc5ff');
  ctx.fillStyle = gradient(ctx, -18, 0, 18, 0, [
    [0, '#ffffff'],
    [1, '#b9acf2'],
  ]);
  ctx.beginPath();
  ctx.moveTo(0, -54);
  ctx.quadraticCurveTo(22, -16, 17, 36);
  ctx.lineTo(-17, 36);
  ctx.quadraticCurveTo(-22, -16, 0, -54);
  ctx.fill();
  ctx.fillStyle = '#2de2e6';
  ctx.beginPath();
  ctx.ellipse(lean * 3, -10, 8, 15, 0, 0, TAU);
  ctx.fill();
}

/**
 * The outline comes from `seed` through a sine, not from `random`, so a rock keeps its shape from
 * frame to frame. Its nine corners lie between 0.6 and 1.04 times `size` from the centre.
 */
function rockAt(ctx: Ctx, size: number, seed: number): void {
  const bumps = range(9, (index) => size * (0.82 + 0.22 * Math.sin(seed * 7 + index * 2.7)));
  const points = bumps.map(
    (reach, index) => [Math.cos((index / 9) * TAU) * reach, Math.sin((index / 9) * TAU) * reach] as const,
  );
  shape(
    ctx,
    points,
    gradient(ctx, -size, -size, size, size, [
      [0, '#c9a2ff'],
      [1, '#5d3a8f'],
    ]),
  );
  disc(ctx, -size * 0.25, -size * 0.1, size * 0.22, '#7c53b3');
  disc(ctx, size * 0.3, size * 0.32, size * 0.15, '#4c2f78');
}

function scene(): Scene {
  const stars = range(80, () => ({ x: random() * width, y: random() * height, depth: 0.2 + random() }));
  // The ship leaves the last rock's column at its hit and must be under the next one 0.14 s before
  // that hit, just ahead of the ray's start at 0.12 s. Between hits at 0.8 and 1.443 it therefore
  // moves until about 1.303. Before the first hit it starts from x 270.
  const steer = (time: number): number => {
    const next = rocks.findIndex((rock) => rock.hit > time);
    const to = pick(rocks, next < 0 ? rocks.length - 1 : next);
    const from = next > 0 ? pick(rocks, next - 1) : { x: 270, hit: 0 };
    return mix(from.x, to.x, ease(between(time, from.hit, to.hit - 0.14)));
  };

  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
      [0, '#140b3d'],
      [0.6, '#2b1266'],
      [1, '#4a1a7a'],
    ]);
    ctx.fillRect(0, 0, width, height);
    halo(ctx, 430, 240, 260, '#ff4fa3', 0.35);
    disc(
      ctx,
      430,
      240 + time * 4,
      84,
      gradient(ctx, 360, 180, 500, 330, [
        [0, '#ffc46b'],
        [1, '#d43f8d'],
      ]),
    );
    ctx.strokeStyle = '#ffe3b0';
    ctx.lineWidth = 7;
    ctx.beginPath();
    // Just the lower part of the ellipse is stroked, so the ring seems to pass behind the disc.
    ctx.ellipse(430, 240 + time * 4, 140, 26, -0.35, -0.35, Math.PI + 0.35);
    ctx.stroke();
    for (const star of stars) {
      const y = wrap(star.y + time * star.depth * 260, height);
      ctx.fillStyle = star.depth > 0.8 ? '#ffffff' : '#a996e6';
      ctx.fillRect(star.x, y, 2, 4 + star.depth * 12);
    }

    const x = steer(time);
    // How many pixels the ship moves in the next 0.05 s; the sign gives the direction.
    const lean = steer(time + 0.05) - x;
    rocks.forEach((rock, index) => {
      const age = time - rock.hit;
      // Capping the age at 0 holds y at 330 after the hit, where the burst is drawn. One second
      // earlier the rock is at 160.
      const y = 330 + Math.min(age, 0) * FALL;
      if (y > -70 && age < 0) at(ctx, rock.x, y, () => rockAt(ctx, rock.size, index), time * (index % 2 ? 0.8 : -0.8));
      if (age > -0.12 && age < 0) {
        // The ray leaves the ship's nose at 750 and meets the rock at age 0, because its target is
        // the rock's current y.
        const tip = mix(SHIP - 50, y, (age + 0.12) / 0.12);
        halo(ctx, x, tip, 40, '#2de2e6', 0.8);
        box(ctx, x - 5, tip - 10, 10, 70, 5, '#bffcff');
      }
      if (age >= 0 && age < 0.6) {
        const part = age / 0.6;
        ctx.globalAlpha = 1 - part;
        halo(ctx, rock.x, y, 130, '#ffd166', 1 - part);
        for (let piece = 0; piece < 12; piece++) {
          const turn = (piece / 12) * TAU + index;
          const reach = 20 + part * (70 + (piece % 3) * 34);
          disc(
            ctx,
            rock.x + Math.cos(turn) * reach,
            y + Math.sin(turn) * reach,
            9 * (1 - part) + 2,
            pick(['#ffd166', '#ff7b54', '#ffffff'], piece),
          );
        }
        write(ctx, '+50', rock.x, y - 30 - part * 50, 28, '#ffffff', 'center');
        ctx.globalAlpha = 1;
      }
    });
    // The window shifts fully at 1 pixel of movement, but the body needs about 17 pixels in 0.05 s
    // to reach its full tilt of 0.3 radians.
    at(ctx, x, SHIP + Math.sin(time * 3) * 5, () => ship(ctx, time, clampLean(lean)), clampLean(lean * 0.06) * 0.3);

    // Counted afresh from the time: at 4.1 s six rocks are hit, which gives 8500.
    const points = 8200 + rocks.filter((rock) => rock.hit <= time).length * 50;
    write(ctx, points.toLocaleString('es'), width / 2, 84, 48, '#ffffff', 'center');
    for (let life = 0; life < 3; life++) disc(ctx, 36 + life * 30, 84, 10, '#ff4f79');
    write(ctx, 'NIVEL 7', width - 28, 84, 20, '#cdbcff', 'right');
  };
}

const clampLean = (lean: number): number => Math.max(-1, Math.min(1, lean));

export const starPilot: Clip = { name: 'star-pilot', ...UPRIGHT, seconds: 10, poster: 4.1, notes: tune, scene };
