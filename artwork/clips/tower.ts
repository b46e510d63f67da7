/*
 * Shows a tower that gains a floor every `STEP` seconds while the sky turns from day to dusk. The
 * frame function works everything out from the time: the number of landed floors, the camera that
 * follows them, and the crane bringing the next one. `floor` draws both the standing floors and
 * the hanging one, and the tune rings one note of `SCALE` at each landing.
 */
import {
  at,
  between,
  type Ctx,
  disc,
  easeOut,
  gradient,
  halo,
  mix,
  oval,
  pick,
  randomOf,
  range,
  type Scene,
  shape,
  TAU,
  write,
} from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = UPRIGHT;
const STEP = 0.75;
const FLOORS = 15;
/**
 * Both the height of a floor's walls and the distance between floors; as they are equal, each wall
 * ends on the roof edge below.
 */
const HIGH = 62;
const SCALE = ['C4', 'D4', 'E4', 'G4', 'A4', 'C5', 'D5', 'E5', 'G5', 'A5', 'C6', 'D6', 'E6', 'G6', 'A6'];

const tune = [
  ...line('pad', 'C3+G3+E4 - - - - - - - A2+E3+C4 - - - - - - - F2+C3+A3 - - - - - - - G2+D3+B3 - - - - - - -', {
    bpm: 160,
    gain: 0.16,
  }),
  ...line('pluck', 'C3 . G3 . C4 . G3 . A2 . E3 . A3 . E3 . F2 . C3 . F3 . C3 . G2 . D3 . G3 . D3 .', {
    bpm: 160,
    gain: 0.3,
  }),
  ...SCALE.flatMap((name, index) => [
    ...line('bell', `${name}`, { bpm: 60, from: (index + 1) * STEP, gain: 0.4 }),
    ...line('kick', 'x', { bpm: 60, from: (index + 1) * STEP, gain: 0.4 }),
  ]),
];

/** One floor of the tower, seen from above at a slant. */
function floor(ctx: Ctx, x: number, y: number, hue: number, lit: number): void {
  const half = 150;
  const deep = 75;
  at(ctx, x, y, () => {
    shape(
      ctx,
      [
        [-half, 0],
        [0, deep],
        [0, deep + HIGH],
        [-half, HIGH],
      ],
      `hsl(${hue} 70% 46%)`,
    );
    shape(
      ctx,
      [
        [half, 0],
        [0, deep],
        [0, deep + HIGH],
        [half, HIGH],
      ],
      `hsl(${hue} 72% 36%)`,
    );
    shape(
      ctx,
      [
        [0, -deep],
        [half, 0],
        [0, deep],
        [-half, 0],
      ],
      `hsl(${hue} 85% 68%)`,
    );
    for (let index = 0; index < 4; index++) {
      const left = -half + 17 + index * 34;
      // Hue and index decide which windows light up, so the choice stays the same from frame to
      // frame.
      const glow = Math.sin(hue * 3 + index * 5) > -0.2 ? lit : 0;
      const color = `hsl(${glow > 0.5 ? 46 : hue} ${glow > 0.5 ? 100 : 60}% ${mix(24, 78, glow)}%)`;
      const slope = 0.5;
      // The slope is `deep / half`, 75 / 150, so the windows run parallel to the roof edge.
      const top = (left + half) * slope + 17;
      shape(
        ctx,
        [
          [left, top],
          [left + 20, top + 10],
          [left + 20, top + 38],
          [left, top + 28],
        ],
        color,
      );
      shape(
        ctx,
        [
          [-left, top],
          [-left - 20, top + 10],
          [-left - 20, top + 38],
          [-left, top + 28],
        ],
        color,
      );
    }
  });
}

/**
 * The four ellipses are one path with a single fill, so their overlaps do not look denser at the
 * reduced alpha. Each starts with a move to its rightmost point, which avoids connecting lines.
 */
function cloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (const [dx, dy, radius] of [
    [-40, 6, 26],
    [-12, -8, 36],
    [24, 0, 30],
    [52, 10, 20],
  ] as const) {
    ctx.moveTo(x + (dx + radius) * size, y + dy * size);
    ctx.ellipse(x + dx * size, y + dy * size, radius * size, radius * 0.8 * size, 0, 0, TAU);
  }
  ctx.fillStyle = '#ffffff';
  ctx.fill();
}

function scene(): Scene {
  const random = randomOf(4);
  const clouds = range(12, (index) => ({
    x: random() * width,
    y: -index * 130 + 560,
    size: 0.6 + random() * 0.9,
    way: random() - 0.5,
  }));
  // One sideways offset per floor. Until 12 s the highest index asked for is 16, the floor on the
  // crane after 15 landings, hence 17 entries.
  const leans = range(FLOORS + 2, () => (random() - 0.5) * 22);

  return (ctx, time) => {
    const placed = Math.floor(time / STEP);
    // At a landing the camera climbs one floor within 0.35 s, then rests. It does not jump: just
    // before 0.75 s the bracket is 0 + 1 - 1, and just after it is 1 + 0 - 1. The top floor so
    // settles at y 760.
    const camera = (placed + easeOut(between(time % STEP, 0, 0.35)) - 1) * HIGH;
    const dusk = time / 12;
    ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
      [0, `hsl(${mix(208, 252, dusk)} 80% ${mix(66, 34, dusk)}%)`],
      [1, `hsl(${mix(190, 330, dusk)} 90% ${mix(88, 72, dusk)}%)`],
    ]);
    ctx.fillRect(0, 0, width, height);
    disc(ctx, 420, 210 + dusk * 150, 54, '#fff3c4');
    halo(ctx, 420, 210 + dusk * 150, 190, '#fff3c4', 0.5);
    for (const item of clouds) {
      ctx.globalAlpha = 0.4;
      cloud(ctx, item.x + item.way * time * 16, item.y + camera * 0.55, item.size);
    }
    ctx.globalAlpha = 1;

    const base = 760 + camera;
    oval(ctx, 270, base + 150, 330, 150, '#3f9c6d');
    oval(ctx, 270, base + 138, 320, 140, '#5cc487');
    // Floor 0 stands from the start and is not counted. Going upwards lets each floor cover the
    // roof beneath it.
    for (let index = 0; index <= placed; index++) {
      const y = base - index * HIGH;
      if (y < height + 60) floor(ctx, 270 + pick(leans, index) * 0.8, y, 262 + index * 21, between(dusk, 0.2, 0.5));
    }

    // The crane lowers the next floor while the music counts up.
    const part = (time % STEP) / STEP;
    const next = placed + 1;
    // The floor swings in from alternating sides. At `part` 1 both the swing and the extra height
    // of 120 are 0, so it hangs exactly where the loop draws it after landing, in the same hue.
    const swing = Math.cos(part * Math.PI * 0.5) * (next % 2 ? 150 : -150);
    const x = 270 + pick(leans, next) * 0.8 + swing;
    const y = base - next * HIGH - (1 - part ** 3) * 120;
    ctx.strokeStyle = '#ffffffcc';
    ctx.lineWidth = 4;
    ctx.beginPath();
    for (const side of [-110, 110]) {
      ctx.moveTo(x, y - 150);
      ctx.lineTo(x + side, y);
    }
    ctx.moveTo(x, y - 150);
    ctx.lineTo(x - swing * 0.2, -20);
    ctx.stroke();
    disc(ctx, x, y - 150, 12, '#ffcf4a');
    floor(ctx, x, y, 262 + next * 21, 0);

    const landed = time % STEP;
    if (placed > 0 && landed < 0.4) {
      ctx.globalAlpha = 1 - landed / 0.4;
      ctx.strokeStyle = '#ffffff';
      ctx.lineWidth = 6;
      const spread = 1 + landed * 1.1;
      // The fading outline spreads from the landed floor's foot, one `HIGH` below its roof.
      at(
        ctx,
        270,
        base - placed * HIGH + HIGH,
        () => {
          ctx.beginPath();
          ctx.moveTo(0, -75);
          ctx.lineTo(150, 0);
          ctx.lineTo(0, 75);
          ctx.lineTo(-150, 0);
          ctx.closePath();
          ctx.stroke();
        },
        0,
        spread,
      );
      ctx.globalAlpha = 1;
    }
    write(ctx, String(placed), width / 2, 120, 96, '#ffffff', 'center');
    write(ctx, 'PISOS', width / 2, 184, 22, '#ffffffdd', 'center');
  };
}

export const tower: Clip = { name: 'tower', ...UPRIGHT, seconds: 12, poster: 7.2, notes: tune, scene };
