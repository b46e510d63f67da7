import {
  at,
  type Ctx,
  disc,
  gradient,
  halo,
  mix,
  oval,
  randomOf,
  range,
  type Scene,
  shape,
  TAU,
  wrap,
} from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = UPRIGHT;
const SHORE = 640;

const tune = [
  ...line('pad', 'G3+B3+D4 - - - - - - - E3+G3+B3 - - - - - - - C3+E3+G3 - - - - - - - D3+F#3+A3 - - - - - - -', {
    bpm: 84,
    gain: 0.2,
  }),
  ...line('bell', 'D5 . . G5 . B4 . . E5 . . B4 . G4 . . C5 . E5 . G5 . . . A5 . F#5 . D5 . . .', {
    bpm: 84,
    gain: 0.34,
  }),
  ...line('pluck', 'G3 . D4 . B3 . D4 . E3 . B3 . G3 . B3 . C3 . G3 . E3 . G3 . D3 . A3 . F#3 . A3 .', {
    bpm: 84,
    gain: 0.26,
  }),
];

function lantern(ctx: Ctx, size: number, glow: number): void {
  halo(ctx, 0, 4, 62 * size, '#ffb347', 0.55 + glow * 0.2);
  const skin = gradient(ctx, 0, -26 * size, 0, 24 * size, [
    [0, '#ff9d3c'],
    [0.65, '#ffc766'],
    [1, '#fff0b8'],
  ]);
  shape(
    ctx,
    [
      [-15, -26],
      [15, -26],
      [21, 0],
      [14, 24],
      [-14, 24],
      [-21, 0],
    ].map(([x = 0, y = 0]) => [x * size, y * size] as const),
    skin,
  );
  ctx.fillStyle = '#b4491f';
  ctx.fillRect(-14 * size, 22 * size, 28 * size, 3 * size);
}

function hills(ctx: Ctx, base: number, tall: number, pace: number, color: string): void {
  ctx.fillStyle = color;
  ctx.beginPath();
  ctx.moveTo(0, SHORE);
  for (let x = 0; x <= width; x += 12)
    ctx.lineTo(x, base - tall * (0.5 + 0.35 * Math.sin(x / pace) + 0.15 * Math.sin(x / (pace * 0.37) + 2)));
  ctx.lineTo(width, SHORE);
  ctx.fill();
}

function scene(): Scene {
  const random = randomOf(21);
  const stars = range(70, () => ({
    x: random() * width,
    y: random() * 460,
    size: 0.7 + random() * 1.5,
    phase: random() * TAU,
  }));
  const lanterns = range(15, (index) => ({
    x: 40 + random() * (width - 80),
    from: (index * 433) % 1080,
    size: mix(0.45, 1.45, index / 14),
    sway: random() * TAU,
  }));

  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, SHORE, [
      [0, '#0d1440'],
      [0.55, '#3c2a7d'],
      [1, '#c9588c'],
    ]);
    ctx.fillRect(0, 0, width, SHORE);
    for (const star of stars) {
      ctx.globalAlpha = 0.5 + 0.4 * Math.sin(star.phase + time * 1.5);
      disc(ctx, star.x, star.y, star.size, '#ffffff');
    }
    ctx.globalAlpha = 1;
    halo(ctx, 390, 190, 190, '#fff1d6', 0.35);
    disc(ctx, 390, 190, 56, '#fff4dc');
    disc(ctx, 372, 178, 10, '#f0dfc2');
    disc(ctx, 404, 208, 14, '#f0dfc2');
    hills(ctx, SHORE, 170, 96, '#5b3583');
    hills(ctx, SHORE, 100, 61, '#3b2468');

    ctx.fillStyle = gradient(ctx, 0, SHORE, 0, height, [
      [0, '#a34a86'],
      [0.35, '#3a2a74'],
      [1, '#101443'],
    ]);
    ctx.fillRect(0, SHORE, width, height - SHORE);
    for (let row = 0; row < 13; row++) {
      const y = SHORE + 8 + row * row * 1.8;
      const wide = 26 + row * 9 + Math.sin(time * 1.6 + row * 2) * 12;
      ctx.globalAlpha = 0.6 - row * 0.035;
      oval(ctx, 390 + Math.sin(time + row * 1.4) * 8, y, wide, 1.5 + row * 0.3, '#ffe9c9');
    }
    ctx.globalAlpha = 1;

    for (const item of lanterns) {
      const y = height + 60 - wrap(item.from + time * (16 + item.size * 22), 1080);
      const x = item.x + Math.sin(time * 0.7 + item.sway) * 14 * item.size;
      if (y < SHORE + 30) {
        const mirrored = SHORE + (SHORE - y) * 0.42 + 22;
        ctx.globalAlpha = 0.3;
        oval(ctx, x + Math.sin(time * 2 + item.sway) * 4, mirrored, 13 * item.size, 5 * item.size, '#ffb55e');
        ctx.globalAlpha = 1;
      }
      at(
        ctx,
        x,
        y,
        () => lantern(ctx, item.size, Math.sin(time * 6 + item.sway)),
        Math.sin(time * 0.9 + item.sway) * 0.08,
      );
    }
    shape(
      ctx,
      [
        [0, height],
        [0, 884],
        [120, 866],
        [300, 890],
        [width, 872],
        [width, height],
      ],
      '#0a0c2c',
    );
    // Two friends on the jetty.
    for (const [x, tall] of [
      [236, 64],
      [286, 54],
    ] as const) {
      ctx.fillStyle = '#0a0c2c';
      ctx.beginPath();
      ctx.roundRect(x - 17, 884 - tall, 34, tall + 20, [18, 18, 0, 0]);
      ctx.fill();
      disc(ctx, x, 884 - tall - 12, 17, '#0a0c2c');
    }
  };
}

export const lanterns: Clip = { name: 'lanterns', ...UPRIGHT, seconds: 11, poster: 5, notes: tune, scene };
