/*
 * Draws an upright music picture in which a disc, a ring of bars and a stream of sparks move with
 * the beat. Each frame asks `beat` for two strengths, one for kick and bass and one for pluck and
 * clap, and uses them for sizes and lengths throughout. One slowly swinging hue is the base for
 * the background and most of the colours. The sparks' starting values are drawn once, and all
 * motion is worked out from the time.
 */
import { at, disc, gradient, halo, pick, randomOf, range, type Scene, TAU, wrap, write } from '../canvas.ts';
import { type Clip, UPRIGHT } from '../clip.ts';
import { beat, line } from '../tune.ts';

const { width, height } = UPRIGHT;
const BPM = 120;

/**
 * Sixteen quarter-beat steps at 120 beats a minute last 2 seconds, so five rounds fill the clip's
 * 10. The pad's steps are twice as long, and its three rounds run past the end.
 */
const tune = [
  ...line('kick', 'x . . . x . . . x . . . x . x .', { bpm: BPM, unit: 0.25, times: 5, gain: 0.7 }),
  ...line('clap', '. . . . x . . . . . . . x . . .', { bpm: BPM, unit: 0.25, times: 5, gain: 0.35 }),
  ...line('hat', '. . x . . . x . . . x . . . x x', { bpm: BPM, unit: 0.25, times: 5, gain: 0.35 }),
  ...line('bass', 'D2 . . D2 . . D2 . F2 . . F2 . C2 . .', { bpm: BPM, unit: 0.25, times: 5, gain: 0.5 }),
  ...line('pluck', 'D5 . A4 . F4 . A4 . C5 . A4 . E5 . C5 .', { bpm: BPM, unit: 0.25, times: 5, gain: 0.3 }),
  ...line('pad', 'D3+A3+F4 - - - - - - - F3+C4+A4 - - - C3+G3+E4 - - -', { bpm: BPM, unit: 0.5, times: 3, gain: 0.12 }),
];

function scene(): Scene {
  const random = randomOf(9);
  const sparks = range(46, () => ({
    turn: random() * TAU,
    speed: 60 + random() * 120,
    size: 2 + random() * 4,
    offset: random() * 400,
  }));

  return (ctx, time) => {
    const low = beat(tune, time, ['kick', 'bass'], 0.16);
    const high = beat(tune, time, ['pluck', 'clap'], 0.14);
    const hue = 262 + Math.sin(time * 0.63) * 34;
    ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
      [0, `hsl(${hue} 70% 16%)`],
      [1, `hsl(${hue + 70} 75% 24%)`],
    ]);
    ctx.fillRect(0, 0, width, height);
    halo(ctx, width / 2, height / 2, 430 + low * 60, `hsl(${hue + 40} 95% 60%)`, 0.4 + low * 0.25);

    at(ctx, width / 2, height / 2, () => {
      for (const spark of sparks) {
        // Sparks travel from 190 out to 590 and then start again.
        const distance = 190 + wrap(spark.offset + time * spark.speed, 400);
        const x = Math.cos(spark.turn + time * 0.1) * distance;
        const y = Math.sin(spark.turn + time * 0.1) * distance;
        // Full strength up to 390, half at 490 and nothing at 590, so a spark has faded out before
        // it jumps back to the middle.
        ctx.globalAlpha = Math.min(1, (590 - distance) / 200);
        disc(ctx, x, y, spark.size + high * 2, `hsl(${hue + 30 + spark.offset / 5} 95% 72%)`);
      }
      ctx.globalAlpha = 1;
      const bars = 64;
      for (let index = 0; index < bars; index++) {
        // 1 for the first bar and 0 for the one opposite. Low notes stretch the bars near 0 and
        // high ones those near 1, alike on both sides; the wave below breaks the symmetry a
        // little.
        const mirrored = Math.abs(index - bars / 2) / (bars / 2);
        const wave = Math.abs(Math.sin(index * 1.7 + time * 2.3) * Math.cos(index * 0.6 - time * 1.7));
        const length = 10 + low * (1 - mirrored) * 95 + high * mirrored * 80 + wave * 42;
        // Each bar's turn is undone before the next, or the angles would add up.
        ctx.save();
        ctx.rotate((index / bars) * TAU - TAU / 4 + time * 0.08);
        ctx.fillStyle = `hsl(${hue + 20 + mirrored * 90} 95% 66%)`;
        ctx.beginPath();
        // Bars start 158 from the centre. With `low` at 1 the disc grows to 144, so it still stays
        // clear of them.
        ctx.roundRect(158, -4, length, 8, 4);
        ctx.fill();
        ctx.restore();
      }
      const size = 128 + low * 16;
      disc(
        ctx,
        0,
        0,
        size,
        gradient(ctx, -size, -size, size, size, [
          [0, `hsl(${hue + 20} 95% 70%)`],
          [1, `hsl(${hue + 110} 95% 56%)`],
        ]),
      );
      // Covers all but the outer 9 pixels of the coloured disc, which leaves a ring.
      disc(ctx, 0, 0, size - 9, `hsl(${hue} 70% 13%)`);
      at(ctx, 0, 0, () => {
        for (const [index, tall] of [26, 52, 74, 44, 62, 34].entries()) {
          const rise = tall * (0.55 + 0.45 * Math.abs(Math.sin(time * 5 + index * 1.3))) + low * 14;
          ctx.fillStyle = pick(['#ffffff', '#e6dcff'], index);
          ctx.beginPath();
          // Starting at half the height above the middle makes each bar grow both up and down.
          ctx.roundRect(-57 + index * 20, -rise / 2, 12, rise, 6);
          ctx.fill();
        }
      });
    });
    write(ctx, 'PULSO', width / 2, 138, 52, '#ffffff', 'center');
    write(ctx, 'sesión de medianoche', width / 2, 186, 22, '#ffffffb0', 'center');
  };
}

export const pulse: Clip = { name: 'pulse', ...UPRIGHT, seconds: 10, poster: 4.03, notes: tune, scene };
