import {
  at,
  between,
  box,
  type Ctx,
  disc,
  gradient,
  halo,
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
const GROUND = 720;
const SPEED = 330;
const RUNNER = 160;
const BPM = 128;
const BEAT = 60 / BPM;
const FLIGHT = BEAT * 1.5;
/** The beats on which the runner jumps. */
const JUMPS = [2, 5, 8, 10.5, 13, 15, 18].map((beat) => beat * BEAT);

const tune = [
  ...line('kick', 'x . x . x . x .', { bpm: BPM, times: 6, gain: 0.55 }),
  ...line('hat', '. x . x . x . x', { bpm: BPM, times: 6, gain: 0.3 }),
  ...line('snare', '. . x . . . x .', { bpm: BPM, times: 6, gain: 0.35 }),
  ...line('bass', 'A1 A1 A2 A1 A1 A1 A2 A1 F1 F1 F2 F1 G1 G1 G2 G1', { bpm: BPM, times: 3, gain: 0.4 }),
  ...line('lead', 'E4 . A4 . C5 B4 . A4 F4 . A4 . D5 - B4 .', { bpm: BPM, times: 3, gain: 0.2 }),
  ...JUMPS.flatMap((jump) => line('bell', 'E6 A6', { bpm: 600, from: (jump + FLIGHT / 2) * 10, gain: 0.16 })),
];

function city(ctx: Ctx, time: number, layer: number, color: string, light: string): void {
  const random = randomOf(layer * 31);
  const span = 1500;
  const towers = range(18, (index) => ({
    x: index * 84 + random() * 20,
    w: 58 + random() * 40,
    h: 120 + random() * 190,
  }));
  for (const tower of towers) {
    const x = wrap(tower.x - time * layer * 26, span) - 150;
    const top = GROUND - tower.h * (1.5 - layer * 0.22);
    ctx.fillStyle = color;
    ctx.fillRect(x, top, tower.w, GROUND - top);
    ctx.fillStyle = light;
    for (let row = top + 14; row < GROUND - 16; row += 24) {
      for (let column = 10; column < tower.w - 12; column += 18) {
        if (Math.sin(row * 7.3 + column * 13.1 + tower.x) > 0.35) ctx.fillRect(x + column, row, 7, 10);
      }
    }
  }
}

function runner(ctx: Ctx, time: number, lift: number): void {
  const step = lift > 0 ? 0.6 : time * 15;
  at(
    ctx,
    RUNNER,
    GROUND - 36 - lift,
    () => {
      for (const side of [0, Math.PI]) {
        const swing = Math.sin(step + side);
        box(ctx, -9 + swing * 15, 16 - Math.max(0, Math.cos(step + side)) * 8, 18, 20, 7, '#12093a');
      }
      shape(
        ctx,
        [
          [-20, -12],
          [-64 - Math.sin(time * 9) * 5, -20 + Math.sin(time * 13) * 8],
          [-58, -2 + Math.sin(time * 11) * 7],
          [-18, 2],
        ],
        '#ff5d8f',
      );
      box(
        ctx,
        -27,
        -40,
        54,
        60,
        24,
        gradient(ctx, 0, -40, 0, 20, [
          [0, '#ffffff'],
          [1, '#b9c6ff'],
        ]),
      );
      box(ctx, -10, -28, 38, 25, 12, '#1b1145');
      disc(ctx, 5, -16, 4.5, '#4df3ff');
      disc(ctx, 18, -16, 4.5, '#4df3ff');
      box(ctx, -3, -56, 5, 18, 2, '#b9c6ff');
      disc(ctx, 0, -58, 6, '#ffd34d');
    },
    lift > 0 ? 0.1 : 0,
  );
}

function scene(): Scene {
  const coins = JUMPS.flatMap((jump) => range(5, (index) => jump + (FLIGHT * (index + 0.5)) / 5));
  const flightAt = (time: number): number => {
    const jump = JUMPS.find((start) => time >= start && time < start + FLIGHT);
    if (jump === undefined) return 0;
    const part = (time - jump) / FLIGHT;
    return 4 * part * (1 - part) * 165;
  };

  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, GROUND, [
      [0, '#1b0b52'],
      [0.45, '#6a1fa8'],
      [0.75, '#f0508a'],
      [1, '#ffb45e'],
    ]);
    ctx.fillRect(0, 0, width, height);
    disc(
      ctx,
      330,
      470,
      132,
      gradient(ctx, 0, 338, 0, 602, [
        [0, '#fff0a6'],
        [1, '#ff6b8b'],
      ]),
    );
    city(ctx, time, 1, '#7a2aa0', '#a14bb8');
    city(ctx, time, 2, '#4a1a86', '#ffb86b');
    city(ctx, time, 3, '#2a0f5e', '#58e6ff');

    ctx.fillStyle = gradient(ctx, 0, GROUND, 0, height, [
      [0, '#1a0a48'],
      [1, '#0b0524'],
    ]);
    ctx.fillRect(0, GROUND, width, height - GROUND);
    ctx.strokeStyle = '#ff4fa3';
    ctx.lineWidth = 2;
    for (let index = -14; index < 16; index++) {
      const x = wrap(index * 60 - time * SPEED, 1800) - 600;
      ctx.beginPath();
      ctx.moveTo(x, GROUND);
      ctx.lineTo(270 + (x - 270) * 3, height);
      ctx.stroke();
    }
    for (const depth of [0.06, 0.2, 0.45, 0.8]) {
      ctx.fillStyle = '#a03cff';
      ctx.fillRect(0, GROUND + depth * (height - GROUND), width, 2);
    }
    ctx.fillStyle = '#4df3ff';
    ctx.fillRect(0, GROUND - 2, width, 5);

    for (const jump of JUMPS) {
      const x = RUNNER + (jump + FLIGHT / 2 - time) * SPEED;
      if (x < -80 || x > width + 80) continue;
      halo(ctx, x, GROUND - 30, 80, '#ff3d7f', 0.5);
      box(ctx, x - 34, GROUND - 62, 68, 62, 10, '#ff3d7f');
      box(ctx, x - 26, GROUND - 54, 52, 46, 6, '#5a0f4c');
      write(ctx, '!', x, GROUND - 30, 34, '#ffd34d', 'center');
    }
    for (const coin of coins) {
      const x = RUNNER + (coin - time) * SPEED;
      const taken = between(time, coin, coin + 0.25);
      if (x > width + 40 || taken >= 1) continue;
      const y = GROUND - 56 - flightAt(coin) - taken * 50;
      ctx.globalAlpha = 1 - taken;
      at(ctx, taken > 0 ? RUNNER : x, y, () => {
        ctx.scale(Math.abs(Math.cos(time * 5 + coin)) * 0.8 + 0.2, 1);
        disc(ctx, 0, 0, 15, '#ffb300');
        disc(ctx, 0, 0, 10, '#ffe27a');
      });
      ctx.globalAlpha = 1;
    }
    runner(ctx, time, flightAt(time));

    const earned = coins.filter((coin) => coin <= time).length;
    box(ctx, 28, 58, 190, 58, 29, '#12083acc');
    disc(ctx, 60, 87, 14, '#ffc933');
    write(ctx, String(earned), 88, 88, 28, '#ffffff');
    write(ctx, `${Math.floor(1240 + time * 24)} m`, width - 30, 87, 34, '#ffffff', 'right');
    const cheer = JUMPS.find((jump) => time > jump + FLIGHT && time < jump + FLIGHT + 0.5);
    if (cheer !== undefined) {
      const age = (time - cheer - FLIGHT) / 0.5;
      ctx.globalAlpha = 1 - age;
      const word = pick(['¡Bien!', '¡Perfecto!', '¡Sigue!'], JUMPS.indexOf(cheer));
      at(ctx, RUNNER + 40, GROUND - 150 - age * 50, () => write(ctx, word, 0, 0, 34, '#ffffff', 'center'), -TAU / 90);
      ctx.globalAlpha = 1;
    }
  };
}

export const neonRunner: Clip = { name: 'neon-runner', ...UPRIGHT, seconds: 10, poster: 4.15, notes: tune, scene };
