/*
 * Paints a room on a rainy evening, with a window, a plant and a record player whose parts move
 * with the music. Rain, houses, plant, record and arm follow the time, while the level bars also
 * jump with kick and bass. Drops and houses get their random values once, when `scene` is called,
 * so they keep their shape from frame to frame. Painting goes from the back wall to the notes in
 * the air, and the view outside is clipped so it stays within its window.
 */
import {
  at,
  box,
  type Ctx,
  disc,
  gradient,
  halo,
  oval,
  pick,
  randomOf,
  range,
  type Scene,
  shape,
  wrap,
  write,
} from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { beat, line } from '../tune.ts';

const { width, height } = WIDE;
const BPM = 78;

const tune = [
  ...line('pad', 'F3+A3+C4+E4 - - - E3+G3+B3+D4 - - - D3+F3+A3+C4 - - - G3+B3+D4+F4 - - -', {
    bpm: BPM,
    unit: 1,
    times: 2,
    gain: 0.15,
  }),
  ...line('pluck', 'C5 . A4 . E5 . . D5 B4 . . G4 . B4 D5 . C5 . A4 F4 . . A4 C5 D5 . B4 . G4 . . .', {
    bpm: BPM,
    times: 2,
    gain: 0.34,
  }),
  ...line('bass', 'F2 . . F2 . . C3 . E2 . . E2 . . B2 . D2 . . D2 . . A2 . G2 . . G2 . . D3 .', {
    bpm: BPM,
    times: 2,
    gain: 0.5,
  }),
  ...line('kick', 'x . . . . x . .', { bpm: BPM, times: 6, gain: 0.55 }),
  ...line('snare', '. . x . . . x .', { bpm: BPM, times: 6, gain: 0.25 }),
  ...line('hat', 'x x x x x x x x', { bpm: BPM, times: 6, gain: 0.14 }),
];

/**
 * The leaves grow from 0, 0 and are painted before the pot, which hides where they start. Each
 * sways by 0.025 around its own angle, with a phase taken from that angle, so they don't move as
 * one.
 */
function plant(ctx: Ctx, time: number): void {
  for (const [turn, long] of [
    [-1.05, 92],
    [-0.62, 118],
    [-0.2, 132],
    [0.22, 126],
    [0.62, 108],
    [1.02, 84],
  ] as const) {
    at(
      ctx,
      0,
      0,
      () => {
        oval(ctx, 0, -long / 2, 15, long / 2, turn > 0 ? '#2f8f6b' : '#3fae80');
        ctx.fillStyle = '#226b50';
        ctx.fillRect(-1, -long + 12, 2, long - 12);
      },
      turn + Math.sin(time * 0.8 + turn * 3) * 0.025,
    );
  }
  shape(
    ctx,
    [
      [-38, -6],
      [38, -6],
      [28, 62],
      [-28, 62],
    ],
    '#e0725c',
  );
  box(ctx, -43, -14, 86, 18, 6, '#f08b73');
}

function scene(): Scene {
  const random = randomOf(14);
  // Places are measured within the window of 330 by 240, not the whole picture.
  const drops = range(60, () => ({
    x: random() * 330,
    y: random() * 230,
    speed: 150 + random() * 130,
    long: 8 + random() * 12,
  }));
  const houses = range(9, () => ({ tall: 60 + random() * 90, light: random() }));

  return (ctx, time) => {
    const low = beat(tune, time, ['kick', 'bass'], 0.2);
    ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
      [0, '#453070'],
      [1, '#7c4a84'],
    ]);
    ctx.fillRect(0, 0, width, height);
    halo(ctx, 800, 110, 330, '#ffc27a', 0.55);

    // From here to the restore, 0, 0 is the window's upper left corner. The frame goes down before
    // the clip is set, because it reaches 12 pixels beyond the opening.
    ctx.save();
    ctx.translate(64, 56);
    box(ctx, -12, -12, 354, 264, 14, '#2a1b47');
    ctx.beginPath();
    ctx.rect(0, 0, 330, 240);
    ctx.clip();
    ctx.fillStyle = gradient(ctx, 0, 0, 0, 240, [
      [0, '#1c2458'],
      [1, '#5d5aa8'],
    ]);
    ctx.fillRect(0, 0, 330, 240);
    houses.forEach((house, index) => {
      ctx.fillStyle = index % 2 ? '#232a5e' : '#2c3470';
      // Nine houses of 38 make 342, enough to cover the 330 of the opening; the clip cuts off the
      // rest.
      ctx.fillRect(index * 38, 240 - house.tall, 38, house.tall);
      // A sine is above -0.6 for about 70 percent of the time, so more windows tend to be lit than
      // dark. Each house's random value shifts when its lights change.
      ctx.fillStyle = Math.sin(time * 0.4 + house.light * 20) > -0.6 ? '#ffd27a' : '#3c4480';
      ctx.fillRect(index * 38 + 8, 254 - house.tall, 8, 10);
      ctx.fillRect(index * 38 + 22, 276 - house.tall, 8, 10);
    });
    ctx.strokeStyle = '#b9c7ff99';
    ctx.lineWidth = 1.6;
    ctx.beginPath();
    for (const drop of drops) {
      // Drops start 15 above the opening and run to 245, just below its edge at 240, so they have
      // left the view when they start over.
      const y = wrap(drop.y + time * drop.speed, 260) - 15;
      ctx.moveTo(drop.x, y);
      ctx.lineTo(drop.x - 2, y + drop.long);
    }
    ctx.stroke();
    // Ends both the shift and the clip. The window bars after it are given in coordinates of the
    // whole picture.
    ctx.restore();
    ctx.fillStyle = '#2a1b47';
    ctx.fillRect(226, 50, 8, 250);
    ctx.fillRect(56, 172, 346, 7);

    ctx.fillStyle = '#8c4f3d';
    ctx.fillRect(0, 428, width, 112);
    ctx.fillStyle = '#a9644d';
    ctx.fillRect(0, 428, width, 12);
    at(ctx, 118, 374, () => plant(ctx, time));

    // The same box 8 pixels lower in a dark colour shows below the lid as the player's front edge.
    box(ctx, 452, 196, 440, 240, 24, '#4a2620');
    box(
      ctx,
      452,
      188,
      440,
      240,
      24,
      gradient(ctx, 452, 188, 892, 428, [
        [0, '#e99a62'],
        [1, '#c56a4a'],
      ]),
    );
    at(ctx, 606, 308, () => {
      disc(ctx, 0, 4, 108, '#7a3d2f');
      disc(ctx, 0, 0, 106, '#17131f');
      ctx.strokeStyle = '#332c42';
      ctx.lineWidth = 1.5;
      // Plain circles look the same at any angle, so the grooves are left out of the turning.
      for (const radius of [96, 86, 76, 66, 56]) {
        ctx.beginPath();
        ctx.arc(0, 0, radius, 0, Math.PI * 2);
        ctx.stroke();
      }
      // The two streaks of light stay in place and only tremble by 0.015, as a reflection would
      // while the record turns below it.
      at(
        ctx,
        0,
        0,
        () => {
          shape(
            ctx,
            [
              [0, 0],
              [100, -26],
              [100, 26],
            ],
            '#ffffff18',
          );
          shape(
            ctx,
            [
              [0, 0],
              [-100, -26],
              [-100, 26],
            ],
            '#ffffff18',
          );
        },
        0.7 + Math.sin(time * 3.5) * 0.015,
      );
      // The label is what shows the record turning. 3.5 radians a second is about 33 turns a
      // minute.
      at(
        ctx,
        0,
        0,
        () => {
          disc(ctx, 0, 0, 40, '#6d28ff');
          shape(
            ctx,
            [
              [0, 0],
              [28, -28],
              [40, 0],
              [28, 28],
            ],
            '#ff7ab8',
          );
          write(ctx, 'CARA A', 0, -20, 10, '#ffffff', 'center');
          disc(ctx, 0, 0, 5, '#17131f');
        },
        time * 3.5,
      );
    });
    // Drawn from the pivot downwards. Its angle goes from 0.72 to 0.72 + 16 * 0.006 = 0.816 over
    // the clip, which moves the head slowly in towards the label.
    at(
      ctx,
      770,
      232,
      () => {
        disc(ctx, 0, 0, 26, '#7a3d2f');
        disc(ctx, 0, 0, 19, '#f4e5d2');
        box(ctx, -5, -4, 10, 112, 5, '#f4e5d2');
        box(ctx, -12, 100, 24, 36, 5, '#2a1b2e');
      },
      0.72 + time * 0.006,
    );
    for (let index = 0; index < 7; index++) {
      // At least 10 tall, with up to 34 from the wave and the rest from the beat. Taking the
      // height off 404 keeps the feet of the bars in line.
      const tall = 10 + Math.abs(Math.sin(time * 4.1 + index * 1.4)) * 34 + low * 30;
      box(ctx, 778 + index * 15, 404 - tall, 10, tall, 4, pick(['#fff1d6', '#ffe0ac'], index));
    }
    for (let note = 0; note < 4; note++) {
      // The four notes are a quarter of a round apart, and each round takes 1 / 0.28, about 3.6
      // seconds.
      const part = wrap(time * 0.28 + note / 4, 1);
      // 0 at both ends of the round and 1 in the middle, so the jump from the top back down to the
      // record isn't seen.
      ctx.globalAlpha = Math.sin(part * Math.PI);
      at(
        ctx,
        640 + Math.sin(part * 6 + note * 2) * 34 + note * 26,
        190 - part * 150,
        () => {
          oval(ctx, 0, 0, 10, 7.5, '#fff1d6', -0.4);
          box(ctx, 6, -36, 4, 36, 2, '#fff1d6');
          shape(
            ctx,
            [
              [8, -36],
              [24, -28],
              [24, -19],
              [8, -27],
            ],
            '#fff1d6',
          );
        },
        Math.sin(part * 5) * 0.2,
      );
    }
    // The last note leaves the canvas partly transparent. Without this the next frame's background
    // would let the old picture show through.
    ctx.globalAlpha = 1;
  };
}

export const recordPlayer: Clip = { name: 'record-player', ...WIDE, seconds: 16, poster: 5, notes: tune, scene };
