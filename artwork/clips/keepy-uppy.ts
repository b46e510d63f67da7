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
const BPM = 100;
const BOUNCE = 60 / BPM;
const FOOT = 770;

const tune = [
  ...line('kick', 'x x x x', { bpm: BPM, unit: 1, times: 4, gain: 0.5 }),
  ...line('clap', '. x . x', { bpm: BPM, unit: 1, times: 4, gain: 0.3 }),
  ...line('bass', 'A2 . A2 C3 . A2 . G2 F2 . F2 A2 . G2 . E2', { bpm: BPM, times: 2, gain: 0.45 }),
  ...line('pluck', 'A4 C5 E5 . D5 . C5 . A4 C5 F5 . E5 . B4 .', { bpm: BPM, times: 2, gain: 0.32 }),
  ...line('hat', '. x . x . x . x', { bpm: BPM, times: 4, gain: 0.25 }),
];

function ball(ctx: Ctx, radius: number): void {
  disc(
    ctx,
    0,
    0,
    radius,
    gradient(ctx, -radius, -radius, radius, radius, [
      [0, '#ffffff'],
      [1, '#c6d4e8'],
    ]),
  );
  const patch = (x: number, y: number, size: number, turn: number) =>
    shape(
      ctx,
      range(
        5,
        (index) =>
          [x + Math.cos(turn + (index / 5) * TAU) * size, y + Math.sin(turn + (index / 5) * TAU) * size] as const,
      ),
      '#6d28ff',
    );
  patch(0, 0, radius * 0.36, -TAU / 4);
  ctx.save();
  ctx.beginPath();
  ctx.arc(0, 0, radius, 0, TAU);
  ctx.clip();
  for (let index = 0; index < 5; index++) {
    const turn = -TAU / 4 + (index / 5) * TAU + TAU / 10;
    patch(Math.cos(turn) * radius * 0.98, Math.sin(turn) * radius * 0.98, radius * 0.34, turn);
    ctx.strokeStyle = '#8fa2c4';
    ctx.lineWidth = 2;
    const from = -TAU / 4 + (index / 5) * TAU;
    ctx.beginPath();
    ctx.moveTo(Math.cos(from) * radius * 0.36, Math.sin(from) * radius * 0.36);
    ctx.lineTo(Math.cos(from) * radius * 0.8, Math.sin(from) * radius * 0.8);
    ctx.stroke();
  }
  ctx.restore();
}

function leg(ctx: Ctx, side: 1 | -1, lift: number): void {
  at(
    ctx,
    270 + side * 70,
    FOOT + 30 - lift * 34,
    () => {
      ctx.lineCap = 'round';
      ctx.lineWidth = 46;
      ctx.strokeStyle = '#ffffff';
      ctx.beginPath();
      ctx.moveTo(side * 4, -8);
      ctx.lineTo(side * 26, 150 + lift * 34);
      ctx.stroke();
      ctx.lineWidth = 48;
      ctx.strokeStyle = side === 1 ? '#ff5d8f' : '#2de2e6';
      ctx.beginPath();
      ctx.moveTo(side * 12, 50);
      ctx.lineTo(side * 14, 66);
      ctx.stroke();
      at(
        ctx,
        0,
        0,
        () => {
          box(ctx, -54, -22, 92, 46, 23, '#181235');
          box(ctx, -56, 10, 94, 14, 7, '#ffd34d');
          for (let lace = 0; lace < 3; lace++) box(ctx, -26 + lace * 15, -18, 6, 18, 3, '#ffffff');
        },
        side === 1 ? 0 : 0,
      );
    },
    side * -0.06,
  );
}

function scene(): Scene {
  const random = randomOf(5);
  const windows = range(11, () => ({ tall: 90 + random() * 150, wide: 40 + random() * 26 }));

  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, 700, [
      [0, '#10245c'],
      [0.7, '#3d4fb0'],
      [1, '#ff9d7a'],
    ]);
    ctx.fillRect(0, 0, width, height);
    windows.forEach((tower, index) => {
      const x = index * 52 - 10;
      ctx.fillStyle = index % 2 ? '#27346f' : '#1f2a5e';
      ctx.fillRect(x, 640 - tower.tall, tower.wide, tower.tall);
      ctx.fillStyle = '#ffd98a';
      for (let y = 654 - tower.tall; y < 620; y += 22)
        if (Math.sin(y * 3 + index * 9) > 0) ctx.fillRect(x + 10 + (index % 3) * 8, y, 7, 9);
    });
    for (const x of [52, 488]) {
      ctx.fillStyle = '#0f1738';
      ctx.fillRect(x - 4, 250, 8, 420);
      box(ctx, x - 34, 226, 68, 34, 6, '#0f1738');
      for (const lamp of [-20, 0, 20]) disc(ctx, x + lamp, 243, 8, '#fffbe0');
      halo(ctx, x, 243, 220, '#fff6cc', 0.5);
    }
    ctx.fillStyle = gradient(ctx, 0, 640, 0, height, [
      [0, '#2f9e6e'],
      [1, '#156148'],
    ]);
    ctx.fillRect(0, 640, width, height - 640);
    ctx.strokeStyle = '#e8fff4';
    ctx.lineWidth = 5;
    ctx.beginPath();
    ctx.moveTo(0, 690);
    ctx.lineTo(width, 690);
    ctx.stroke();
    ctx.beginPath();
    ctx.ellipse(270, 900, 240, 78, 0, 0, TAU);
    ctx.stroke();

    const touch = Math.floor(time / BOUNCE);
    const part = (time % BOUNCE) / BOUNCE;
    const side = touch % 2 ? 1 : -1;
    const rise = 4 * part * (1 - part);
    const tall = pick([210, 260, 230, 330], touch);
    const x = 270 + mix(side, -side, ease(part)) * 62;
    const y = FOOT - 38 - rise * tall;
    oval(ctx, x, 880, 46 - rise * 14, 11, '#0d3f30');
    const near = (foot: number) => (side === foot ? 1 - between(part, 0, 0.3) : between(part, 0.72, 1));
    leg(ctx, -1, near(-1));
    leg(ctx, 1, near(1));
    at(ctx, x, y, () => ball(ctx, 43), time * 3.2);

    const count = touch + 27;
    const pop = 1 + 0.25 * (1 - between(part, 0, 0.35));
    at(ctx, width / 2, 150, () => write(ctx, String(count), 0, 0, 120, '#ffffff', 'center'), 0, pop);
    write(ctx, 'toques sin caer', width / 2, 232, 26, '#ffffffd0', 'center');
    if (count >= 35) {
      const age = time - 8 * BOUNCE;
      for (let piece = 0; piece < 34; piece++) {
        const fall = age * (150 + (piece % 5) * 40);
        at(
          ctx,
          (piece * 61) % width,
          fall - 60 - (piece % 7) * 34,
          () => box(ctx, -6, -4, 12, 8, 2, pick(['#ffd34d', '#ff5d8f', '#2de2e6', '#ffffff'], piece)),
          age * 4 + piece,
        );
      }
      box(ctx, 120, 272, 300, 54, 27, '#6d28ff');
      write(ctx, '¡Nuevo récord!', width / 2, 300, 28, '#ffffff', 'center');
    }
  };
}

export const keepyUppy: Clip = { name: 'keepy-uppy', ...UPRIGHT, seconds: 9, poster: 5.08, notes: tune, scene };
