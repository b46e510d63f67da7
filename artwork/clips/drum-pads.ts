import { at, box, gradient, halo, pick, range, type Scene, write } from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { beat, line, type Note } from '../tune.ts';

const { width, height } = UPRIGHT;
const BPM = 96;
const part = { bpm: BPM, unit: 0.25, times: 4 };

/** One line of the beat per pad, from the top left. */
const PADS: readonly (readonly Note[])[] = [
  line('bell', 'E5 . . . . . . . . . . . . . . .', { ...part, gain: 0.3 }),
  line('bell', '. . . G5 . . . . . . . . . . . .', { ...part, gain: 0.3 }),
  line('bell', '. . . . . . B5 . . . . . . . . .', { ...part, gain: 0.3 }),
  line('bell', '. . . . . . . . . . D6 . . B5 . .', { ...part, gain: 0.3 }),
  line('pluck', 'E3+B3 . . . . . . . . . . . . . . .', { ...part, gain: 0.4 }),
  line('pluck', '. . . . C3+G3 . . . . . . . . . . .', { ...part, gain: 0.4 }),
  line('pluck', '. . . . . . . . G3+D4 . . . . . . .', { ...part, gain: 0.4 }),
  line('pluck', '. . . . . . . . . . . . D3+A3 . . .', { ...part, gain: 0.4 }),
  line('hat', 'x . x . x . x . x . x . x . x .', { ...part, gain: 0.4 }),
  line('hat', '. . . x . . . . . . . x . . . x', { ...part, gain: 0.5 }),
  line('clap', '. . . . x . . . . . . . x . . .', { ...part, gain: 0.5 }),
  line('clap', '. . . . . . . . . . . . . . x .', { ...part, gain: 0.3 }),
  line('kick', 'x . . . . . . . x . . . . . . .', { ...part, gain: 0.8 }),
  line('kick', '. . . . . . . x . . . . . . . .', { ...part, gain: 0.6 }),
  line('snare', '. . . . x . . . . . . . x . . .', { ...part, gain: 0.4 }),
  line('bass', 'E2 . . E2 . . . . G2 . . . D2 . . .', { ...part, gain: 0.5 }),
];
const HUES = [322, 300, 282, 264, 190, 198, 206, 214, 48, 42, 36, 30, 350, 356, 4, 12];

function scene(): Scene {
  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
      [0, '#2c1a6b'],
      [0.5, '#5a2aa8'],
      [1, '#c24a9c'],
    ]);
    ctx.fillRect(0, 0, width, height);
    const kick = beat(PADS.flat(), time, ['kick'], 0.15);
    write(ctx, 'RITMO 01', width / 2, 124, 56, '#ffffff', 'center');
    write(ctx, `${BPM} pulsos por minuto`, width / 2, 176, 22, '#ffffffb8', 'center');

    at(
      ctx,
      width / 2,
      530,
      () => {
        box(ctx, -236, -270, 472, 590, 40, '#0e0a24');
        box(
          ctx,
          -236,
          -276,
          472,
          584,
          40,
          gradient(ctx, 0, -276, 0, 308, [
            [0, '#3a3357'],
            [1, '#211b3a'],
          ]),
        );
        PADS.forEach((notes, index) => {
          const voice = pick(notes, 0).voice;
          const lit = beat(notes, time, [voice], 0.17);
          const x = -204 + (index % 4) * 104;
          const y = -244 + Math.floor(index / 4) * 104;
          const hue = pick(HUES, index);
          if (lit > 0.05) halo(ctx, x + 48, y + 48, 104, `hsl(${hue} 100% 60%)`, lit * 0.7);
          const press = lit * 4;
          box(ctx, x, y + 5, 96, 92, 18, '#0c0820');
          box(
            ctx,
            x + press / 2,
            y + press,
            96 - press,
            92 - press,
            18,
            `hsl(${hue} ${30 + lit * 65}% ${30 + lit * 38}%)`,
          );
          box(ctx, x + 10, y + 9 + press, 76, 8, 4, `hsl(${hue} 90% ${46 + lit * 44}%)`);
        });
        for (let index = 0; index < 16; index++) {
          const step = Math.floor((time * BPM * 4) / 60) % 16 === index;
          box(ctx, -204 + index * 25.8, 194, 18, 18, 5, step ? '#ffffff' : '#4b4370');
        }
        range(4, (index) => {
          const turn = Math.sin(time * 0.8 + index * 1.7) * 1.9;
          at(
            ctx,
            -156 + index * 104,
            258,
            () => {
              box(ctx, -28, -28, 56, 56, 28, '#0e0a24');
              box(ctx, -24, -26, 48, 48, 24, '#544a80');
              box(ctx, -3, -24, 6, 18, 3, '#ffffff');
            },
            turn,
          );
        });
      },
      0,
      1 + kick * 0.012,
    );

    ctx.beginPath();
    for (let x = 0; x <= width; x += 6) {
      const tall =
        (Math.sin(x / 17 + time * 14) + Math.sin(x / 9 - time * 9)) * (8 + kick * 22) * Math.sin((x / width) * Math.PI);
      ctx.lineTo(x, 896 + tall);
    }
    ctx.strokeStyle = '#ffffff';
    ctx.lineWidth = 4;
    ctx.stroke();
  };
}

export const drumPads: Clip = { name: 'drum-pads', ...UPRIGHT, seconds: 10, poster: 2.56, notes: PADS.flat(), scene };
