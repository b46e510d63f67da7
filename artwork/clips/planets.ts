/*
 * Shows six planets circling the sun, seen at a slant, with a counter of days on Earth. Star
 * places are drawn once when `scene` is called; planet positions come straight from the time, so
 * frames can be drawn in any order. Each frame puts the planets on the far side down first, then
 * the sun, then those on the near side, which is what lets them pass behind and in front of it.
 */
import { disc, gradient, halo, oval, randomOf, range, type Scene, TAU, write } from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = WIDE;
const BPM = 72;

/**
 * `reach` is the orbit's radius before the slant, and `year` is the seconds one turn takes in the
 * clip. The names are also compared while drawing, to give Saturno its ring and Júpiter its bands,
 * so renaming one here loses those details.
 */
const PLANETS = [
  { name: 'Mercurio', reach: 92, size: 7, year: 2.4, light: '#d8cfc4', dark: '#8d8075' },
  { name: 'Venus', reach: 132, size: 12, year: 4.2, light: '#ffe2a8', dark: '#d98f4e' },
  { name: 'Tierra', reach: 180, size: 13, year: 6.6, light: '#7fd8ff', dark: '#2a62d0' },
  { name: 'Marte', reach: 226, size: 10, year: 9.5, light: '#ff9a6b', dark: '#b5432c' },
  { name: 'Júpiter', reach: 304, size: 28, year: 17, light: '#ffdcb0', dark: '#b9785a' },
  { name: 'Saturno', reach: 396, size: 22, year: 25, light: '#fff0bf', dark: '#c9a262' },
];

const tune = [
  ...line('pad', 'C3+G3+D4+E4 - - - A2+E3+B3+C4 - - - F3+C4+G4+A4 - - - G3+D4+A4+B4 - - -', {
    bpm: BPM,
    unit: 1,
    times: 2,
    gain: 0.18,
  }),
  ...line('bell', 'G5 . E5 . D5 . C5 . B4 . . E5 . . C5 . A5 . G5 . E5 . C5 . D5 . . B4 . . G4 .', {
    bpm: BPM,
    times: 2,
    gain: 0.34,
  }),
  ...line('pluck', 'C4 G4 D5 G4 C4 G4 E5 G4 A3 E4 B4 E4 A3 E4 C5 E4 F4 C5 G5 C5 F4 C5 A5 C5 G3 D4 A4 D4 G3 D4 B4 D4', {
    bpm: BPM,
    times: 2,
    gain: 0.18,
  }),
];

function scene(): Scene {
  const random = randomOf(17);
  const stars = range(120, () => ({
    x: random() * width,
    y: random() * height,
    size: 0.5 + random() * 1.3,
    phase: random() * TAU,
  }));

  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
      [0, '#0c0f33'],
      [0.6, '#1c1550'],
      [1, '#35186a'],
    ]);
    ctx.fillRect(0, 0, width, height);
    for (const star of stars) {
      // Swings between 0.2 and 0.9, so stars twinkle without going out. Each has its own phase,
      // which keeps them from blinking together.
      ctx.globalAlpha = 0.55 + 0.35 * Math.sin(time * 1.3 + star.phase);
      disc(ctx, star.x, star.y, star.size, '#ffffff');
    }
    ctx.globalAlpha = 1;
    const tilt = 0.42;
    ctx.lineWidth = 1.5;
    ctx.strokeStyle = '#ffffff2c';
    for (const planet of PLANETS) {
      ctx.beginPath();
      // The centre, the slant and the factor 1.12 are repeated where the planets are placed. They
      // have to agree, or planets leave their lines.
      ctx.ellipse(width / 2, 280, planet.reach * 1.12, planet.reach * tilt * 1.12, 0, 0, TAU);
      ctx.stroke();
    }
    const placed = PLANETS.map((planet, index) => {
      // The index spreads the starting angles, so the planets don't begin in one row.
      const turn = (time / planet.year) * TAU + index * 1.9 + 0.6;
      return {
        ...planet,
        x: width / 2 + Math.cos(turn) * planet.reach * 1.12,
        y: 280 + Math.sin(turn) * planet.reach * tilt * 1.12,
      };
    });
    const draw = (behind: boolean) => {
      // A planet above the sun's centre at 280 counts as behind it, and one exactly at 280 as in
      // front. Within each group the lower ones are painted later, as they are nearer. The sort
      // works on the filtered copy and leaves `placed` alone.
      for (const planet of placed.filter((one) => one.y < 280 === behind).sort((a, b) => a.y - b.y)) {
        const { x, y, size } = planet;
        // The ring is painted in two parts around the disc: the upper arc before it, the lower arc
        // after it. The arcs overlap by 0.1 at both ends so no gap shows. The second stroke relies
        // on the colour and line width set here.
        if (planet.name === 'Saturno') {
          ctx.strokeStyle = '#e8cf95';
          ctx.lineWidth = 6;
          ctx.beginPath();
          ctx.ellipse(x, y, size * 1.85, size * 0.55, -0.3, Math.PI - 0.2, TAU + 0.2);
          ctx.stroke();
        }
        disc(
          ctx,
          x,
          y,
          size,
          gradient(ctx, x - size, y - size, x + size, y + size, [
            [0, planet.light],
            [1, planet.dark],
          ]),
        );
        if (planet.name === 'Júpiter')
          for (const band of [-11, -2, 9])
            oval(ctx, x, y + band, Math.sqrt(size ** 2 - band ** 2) - 1, 2.2, '#a8623f99');
        if (planet.name === 'Saturno') {
          ctx.beginPath();
          ctx.ellipse(x, y, size * 1.85, size * 0.55, -0.3, 0.1, Math.PI - 0.1);
          ctx.stroke();
        }
        write(ctx, planet.name, x, y + size + 16, 14, '#ffffffd0', 'center');
      }
    };
    halo(ctx, width / 2, 280, 190, '#ffb347', 0.75);
    draw(true);
    disc(
      ctx,
      width / 2,
      280,
      48 + Math.sin(time * 2) * 1.2,
      gradient(ctx, 440, 230, 520, 330, [
        [0, '#fff6c2'],
        [1, '#ff9a3c'],
      ]),
    );
    draw(false);
    write(ctx, 'Un año en cada planeta', 36, 46, 30, '#ffffff');
    // 55.3 is about 365 days over the 6.6 seconds of the Tierra's year, so both change together.
    // After one full turn the counter shows 364, as 364.98 is rounded down.
    write(ctx, `${Math.floor(time * 55.3)} días en la Tierra`, 36, 82, 18, '#b8b0ff');
  };
}

export const planets: Clip = { name: 'planets', ...WIDE, seconds: 14, poster: 3.2, notes: tune, scene };
