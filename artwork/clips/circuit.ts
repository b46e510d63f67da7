import {
  at,
  box,
  type Ctx,
  disc,
  oval,
  type Point,
  pick,
  randomOf,
  range,
  type Scene,
  shape,
  TAU,
  write,
} from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = WIDE;
const BPM = 152;
const CARS = [
  { name: 'Nía', color: '#ff4f79', roof: '#ffd0dd' },
  { name: 'Teo', color: '#2de2e6', roof: '#d5ffff' },
  { name: 'Lola', color: '#ffc933', roof: '#fff3c2' },
  { name: 'Iker', color: '#8f4dff', roof: '#e4d3ff' },
];

const tune = [
  ...line('bass', 'E2 E2 . E2 G2 . A2 . E2 E2 . E2 D2 . B1 .', { bpm: BPM, times: 5, gain: 0.45 }),
  ...line('kick', 'x . . x x . . .', { bpm: BPM, times: 10, gain: 0.6 }),
  ...line('snare', '. . x . . . x .', { bpm: BPM, times: 10, gain: 0.45 }),
  ...line('hat', 'x x x x', { bpm: BPM, times: 20, gain: 0.2 }),
  ...line('lead', 'B4 - D5 E5 - . G5 E5 D5 - B4 - A4 B4 - . E5 - G5 A5 - . B5 A5 G5 - E5 - D5 E5 - .', {
    bpm: BPM,
    times: 3,
    gain: 0.18,
  }),
];

/** The middle of the track, once around for `lap` from 0 to 1. */
function track(lap: number): Point {
  const turn = lap * TAU;
  const reach = 1 + 0.2 * Math.sin(turn * 2 + 0.6) + 0.11 * Math.cos(turn * 3);
  return [490 + Math.cos(turn) * 335 * reach, 276 + Math.sin(turn) * 172 * reach];
}

function road(ctx: Ctx, wide: number, color: string, dash: number[] = []): void {
  ctx.beginPath();
  for (let step = 0; step <= 240; step++) ctx.lineTo(...track(step / 240));
  ctx.closePath();
  ctx.lineWidth = wide;
  ctx.strokeStyle = color;
  ctx.lineJoin = 'round';
  ctx.setLineDash(dash);
  ctx.stroke();
  ctx.setLineDash([]);
}

/** Each car's way since the start, so that they overtake one another. */
const way = (car: number, time: number): number =>
  0.11 * time - car * 0.02 + 0.034 * Math.sin(time * 0.62 + car * 1.9) + 0.01 * Math.sin(time * 1.7 + car * 4);

function scene(): Scene {
  const random = randomOf(8);
  const trees = range(90, () => ({ x: random() * width, y: random() * height, size: 11 + random() * 12 })).filter(
    (tree) => range(120, (step) => track(step / 120)).every(([x, y]) => Math.hypot(x - tree.x, y - tree.y) > 62),
  );

  return (ctx, time) => {
    ctx.fillStyle = '#5fc977';
    ctx.fillRect(0, 0, width, height);
    ctx.fillStyle = '#56bd6d';
    for (let band = 0; band < 12; band += 2) ctx.fillRect(band * 80, 0, 80, height);
    oval(ctx, 470, 286, 110, 44, '#4aa8e0', 0.1);
    oval(ctx, 470, 281, 104, 39, '#6cc5f2', 0.1);
    road(ctx, 88, '#ffffff');
    road(ctx, 88, '#ff4f5e', [26, 26]);
    road(ctx, 74, '#4b4a63');
    road(ctx, 3, '#ffffff88', [20, 24]);
    const [startX, startY] = track(0.25);
    for (let row = 0; row < 8; row++)
      for (let column = 0; column < 3; column++) {
        ctx.fillStyle = (row + column) % 2 ? '#ffffff' : '#1f1d33';
        ctx.fillRect(startX - 12 + column * 9, startY - 36 + row * 9, 9, 9);
      }
    for (const tree of trees) {
      disc(ctx, tree.x + 4, tree.y + 6, tree.size, '#3f9a57');
      disc(ctx, tree.x, tree.y, tree.size, '#2f8a4c');
      disc(ctx, tree.x - tree.size * 0.25, tree.y - tree.size * 0.3, tree.size * 0.6, '#48ab63');
    }

    CARS.forEach((car, index) => {
      const lap = way(index, time) + 0.25;
      const [x0, y0] = track(lap);
      const [x1, y1] = track(lap + 0.004);
      const turn = Math.atan2(y1 - y0, x1 - x0);
      const lane = Math.sin(time * 0.9 + index * 2.2) * 19;
      const x = x0 - Math.sin(turn) * lane;
      const y = y0 + Math.cos(turn) * lane;
      for (let puff = 1; puff < 5; puff++) {
        ctx.globalAlpha = 0.3 - puff * 0.06;
        disc(
          ctx,
          x - Math.cos(turn) * (16 + puff * 9),
          y - Math.sin(turn) * (16 + puff * 9),
          3 + puff * 1.6,
          '#ffffff',
        );
      }
      ctx.globalAlpha = 1;
      at(
        ctx,
        x,
        y,
        () => {
          box(ctx, -18, -9, 40, 24, 8, '#2a294055');
          for (const [wheelX, wheelY] of [
            [-14, -14],
            [8, -14],
            [-14, 9],
            [8, 9],
          ] as const)
            box(ctx, wheelX, wheelY, 11, 5, 2, '#1f1d33');
          box(ctx, -20, -11, 41, 22, 9, car.color);
          box(ctx, -8, -8, 16, 16, 6, car.roof);
          shape(
            ctx,
            [
              [-22, -11],
              [-17, -11],
              [-17, 11],
              [-22, 11],
            ],
            '#1f1d33',
          );
        },
        turn,
      );
    });

    const order = CARS.map((car, index) => ({ ...car, lap: way(index, time) })).sort((a, b) => b.lap - a.lap);
    box(ctx, 22, 388, 150, 132, 16, '#1f1d33e0');
    order.forEach((car, index) => {
      write(ctx, `${index + 1}`, 40, 410 + index * 29, 18, '#ffffffa0');
      disc(ctx, 68, 410 + index * 29, 8, car.color);
      write(ctx, car.name, 86, 410 + index * 29, 18, '#ffffff');
    });
    box(ctx, width - 172, 20, 150, 44, 16, '#1f1d33e0');
    write(
      ctx,
      `VUELTA ${Math.max(1, Math.floor(pick(order, 0).lap) + 1)} / 3`,
      width - 97,
      43,
      20,
      '#ffffff',
      'center',
    );
  };
}

export const circuit: Clip = { name: 'circuit', ...WIDE, seconds: 14, poster: 6.4, notes: tune, scene };
