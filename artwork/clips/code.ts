import { at, between, box, type Ctx, disc, gradient, mix, oval, pick, type Scene, write } from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = WIDE;
const BPM = 90;

type Word = readonly [text: string, color: string];
const KEY = '#ff7ab8';
const NAME = '#7fd8ff';
const PLAIN = '#e8e3ff';
const VALUE = '#ffd166';
const NOTE = '#8f86b8';

const LINES: readonly (readonly Word[])[] = [
  [['// Una pelota que rebota', NOTE]],
  [
    ['let', KEY],
    [' y', NAME],
    [' = ', PLAIN],
    ['0', VALUE],
    [';', PLAIN],
  ],
  [
    ['let', KEY],
    [' velocidad', NAME],
    [' = ', PLAIN],
    ['0', VALUE],
    [';', PLAIN],
  ],
  [],
  [
    ['function', KEY],
    [' dibujar', NAME],
    ['() {', PLAIN],
  ],
  [
    ['  velocidad', NAME],
    [' += ', PLAIN],
    ['0.6', VALUE],
    [';', PLAIN],
  ],
  [
    ['  y', NAME],
    [' += ', PLAIN],
    ['velocidad', NAME],
    [';', PLAIN],
  ],
  [
    ['  if', KEY],
    [' (', PLAIN],
    ['y', NAME],
    [' > ', PLAIN],
    ['suelo', NAME],
    [') {', PLAIN],
  ],
  [
    ['    velocidad', NAME],
    [' *= ', PLAIN],
    ['-0.9', VALUE],
    [';', PLAIN],
  ],
  [['  }', PLAIN]],
  [
    ['  circulo', NAME],
    ['(', PLAIN],
    ['x', NAME],
    [', ', PLAIN],
    ['y', NAME],
    [', ', PLAIN],
    ['40', VALUE],
    [');', PLAIN],
  ],
  [['}', PLAIN]],
];
const LETTERS = LINES.flat().reduce((sum, [text]) => sum + text.length, 0);
const TYPED = 8.4;

const tune = [
  ...line('pad', 'C3+G3+E4 - - - A2+E3+C4 - - - F3+C4+A4 - - - G3+D4+B4 - - -', {
    bpm: BPM,
    unit: 1,
    times: 2,
    gain: 0.13,
  }),
  ...line('pluck', 'E5 . G4 . C5 . G4 . E5 . A4 . C5 . A4 . F5 . A4 . C5 . A4 . D5 . B4 . G4 . B4 .', {
    bpm: BPM,
    times: 2,
    gain: 0.3,
  }),
  ...line('bass', 'C2 . . . C2 . G2 . A2 . . . A2 . E2 . F2 . . . F2 . C3 . G2 . . . G2 . D3 .', {
    bpm: BPM,
    times: 2,
    gain: 0.4,
  }),
  ...line('kick', 'x . . x . . x .', { bpm: BPM, times: 6, gain: 0.4 }),
  ...line('hat', '. x x . . x x .', { bpm: BPM, times: 6, gain: 0.16 }),
];

function editor(ctx: Ctx, time: number): void {
  box(ctx, 36, 44, 520, 452, 20, '#1b1533');
  box(ctx, 36, 44, 520, 44, [20, 20, 0, 0], '#272046');
  for (const [index, color] of ['#ff5f6b', '#ffc145', '#4fd27a'].entries()) disc(ctx, 62 + index * 24, 66, 7, color);
  write(ctx, 'pelota.js', 296, 67, 16, '#b9b0e0', 'center');
  let left = Math.floor(between(time, 0.4, TYPED) * LETTERS);
  ctx.font = '600 20px "DejaVu Sans Mono", monospace';
  ctx.textAlign = 'left';
  ctx.textBaseline = 'middle';
  let cursor: readonly [number, number] = [94, 116];
  LINES.forEach((words, row) => {
    const y = 116 + row * 30;
    ctx.fillStyle = '#5c5385';
    ctx.fillText(String(row + 1).padStart(2), 54, y);
    let x = 94;
    for (const [text, color] of words) {
      const shown = text.slice(0, Math.max(0, left));
      left -= text.length;
      if (shown === '') break;
      ctx.fillStyle = color;
      ctx.fillText(shown, x, y);
      x += ctx.measureText(shown).width;
      cursor = [x, y];
    }
  });
  if (time < TYPED || time % 1 < 0.5) box(ctx, cursor[0] + 2, cursor[1] - 12, 3, 24, 1, '#ffffff');
}

const TOP = 232;
const PULL = 1500;

/** Height of a ball that is let go at the top and keeps nine tenths of its speed at each bounce. */
function bounce(age: number): number {
  let speed = Math.sqrt(2 * PULL * TOP);
  // The fall from the top is the second half of a hop.
  let left = age + speed / PULL;
  while (left > (2 * speed) / PULL && speed > 40) {
    left -= (2 * speed) / PULL;
    speed *= 0.9;
  }
  return Math.max(0, speed * left - (PULL * left * left) / 2);
}

function scene(): Scene {
  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
      [0, '#6d28ff'],
      [1, '#ff7ab8'],
    ]);
    ctx.fillRect(0, 0, width, height);
    editor(ctx, time);

    box(ctx, 592, 44, 332, 452, 20, '#fff7ec');
    ctx.fillStyle = '#ffe2c4';
    ctx.fillRect(592, 420, 332, 8);
    box(ctx, 592, 426, 332, 70, [0, 0, 20, 20], '#ffd1a3');
    write(ctx, time < TYPED ? 'vista previa' : '¡Funciona!', 758, 76, 20, '#a0664a', 'center');
    const running = time - TYPED + 0.2;
    const lift = running > 0 ? bounce(running) : TOP;
    const squeeze = running > 0 ? Math.max(0, 1 - lift / 26) * 0.22 : 0;
    oval(ctx, 758, 422, mix(20, 44, 1 - lift / TOP), 7, '#e0a578');
    at(ctx, 758, 380 - lift + squeeze * 40, () => {
      ctx.scale(1 + squeeze, 1 - squeeze);
      disc(
        ctx,
        0,
        0,
        40,
        gradient(ctx, -30, -40, 30, 40, [
          [0, '#9a66ff'],
          [1, '#5a1ee0'],
        ]),
      );
      oval(ctx, -13, -16, 10, 7, '#ffffffb0', -0.6);
      for (const eye of [-11, 13]) disc(ctx, eye, 0, 5, '#ffffff');
      for (const eye of [-11, 13]) disc(ctx, eye + 1, 1, 2.6, '#1b1533');
      ctx.strokeStyle = '#ffffff';
      ctx.lineWidth = 3;
      ctx.beginPath();
      ctx.arc(1, 8, 9, 0.2, Math.PI - 0.2);
      ctx.stroke();
    });
    if (running > 0) {
      for (let spark = 0; spark < 18; spark++) {
        const part = between(running, 0, 1.6);
        ctx.globalAlpha = 1 - part;
        at(
          ctx,
          758 + Math.cos(spark * 2.4) * 150 * part,
          250 + Math.sin(spark * 2.4) * 120 * part + part * part * 90,
          () => box(ctx, -5, -5, 10, 10, 2, pick(['#6d28ff', '#ff7ab8', '#ffc145', '#2de2e6'], spark)),
          spark + time * 3,
        );
      }
      ctx.globalAlpha = 1;
    }
  };
}

export const code: Clip = { name: 'code', ...WIDE, seconds: 13, poster: 9.2, notes: tune, scene };
