/*
 * Shows a piano piece as bars falling onto a keyboard, where each lights its key as it lands. The
 * two hands are both heard and drawn, while the pad in `hum` is only heard. For each frame the
 * notes are painted first and fill a map of pressed pitches; the keyboard is painted afterwards
 * and reads that map for its colours. `keyOf` serves both steps, which keeps a bar in line with
 * its key.
 */
import { box, disc, gradient, halo, mix, range, type Scene, write } from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

const { width, height } = WIDE;
const BPM = 100;
const KEYS = 400;
const LOW = 48;
const WHITE = 29;
const KEY = width / WHITE;
/**
 * Seconds a note takes to fall from the top edge to the keys.
 */
const AHEAD = 2.2;
/**
 * Looked up by pitch % 12, with C at 0.
 */
const IS_BLACK = [false, true, false, true, false, false, true, false, true, false, true, false];

const right = line(
  'pluck',
  'E5 - G5 B5 - A5 G5 - D5 - F#5 A5 - G5 F#5 - C5 - E5 G5 - F#5 E5 - D5 - - B4 C5 - D5 - E5 - B5 D6 - C6 B5 - A5 - F#5 D5 - E5 F#5 - G5 - E5 C5 - D5 E5 G5 F#5 - D5 - E5 - - -',
  { bpm: BPM, gain: 0.5 },
);
const left = line(
  'pluck',
  'E3 B3 G4 B3 E3 B3 G4 B3 D3 A3 F#4 A3 D3 A3 F#4 A3 C3 G3 E4 G3 C3 G3 E4 G3 B3 D4 G4 D4 B3 D4 G4 D4 E3 B3 G4 B3 E3 B3 G4 B3 D3 A3 F#4 A3 D3 A3 F#4 A3 C3 G3 E4 G3 C3 G3 E4 G3 D3 A3 F#4 A3 E3+B3+G4 - - -',
  { bpm: BPM, gain: 0.32 },
);
const hum = line(
  'pad',
  'E3+G3+B3 - D3+F#3+A3 - C3+E3+G3 - B3+D4+G4 - E3+G3+B3 - D3+F#3+A3 - C3+E3+G3 - D3+F#3+A3 E3+G3+B3',
  { bpm: BPM, unit: 2, gain: 0.07 },
);

/**
 * Counts the white keys between `LOW` and the pitch. Pitch 61 has eight below it and is black, so
 * it starts at 7.7 keys; being 0.6 wide, it is centred on the border at 8.
 */
function keyOf(pitch: number): { x: number; black: boolean } {
  let white = 0;
  for (let key = LOW; key < pitch; key++) if (!IS_BLACK[key % 12]) white += 1;
  const black = IS_BLACK[pitch % 12] === true;
  return { x: white * KEY - (black ? KEY * 0.3 : 0), black };
}

function scene(): Scene {
  const hands = [
    { notes: left, color: '#2de2e6', dark: '#12a5b8' },
    { notes: right, color: '#ff7ab8', dark: '#d83f8e' },
  ];
  return (ctx, time) => {
    ctx.fillStyle = gradient(ctx, 0, 0, 0, KEYS, [
      [0, '#150d35'],
      [1, '#3a2080'],
    ]);
    ctx.fillRect(0, 0, width, KEYS);
    ctx.fillStyle = '#ffffff10';
    // Seven white keys make an octave, so a line falls at the left edge of each C.
    for (let white = 0; white < WHITE; white += 7) ctx.fillRect(white * KEY, 0, 1.5, KEYS);

    const pressed = new Map<number, string>();
    for (const { notes, color, dark } of hands) {
      for (const note of notes) {
        // A note due in 1.1 seconds has its lower end at 400 - 0.5 * 400 = 200, and one due now is
        // at 400. The 5 taken off the height below leaves a gap between repeated notes, and very
        // short ones still get 20.
        const bottom = KEYS - ((note.at - time) / AHEAD) * KEYS;
        const tall = Math.max(20, (note.length / AHEAD) * KEYS - 5);
        if (bottom < 0 || bottom - tall > KEYS) continue;
        const { x, black } = keyOf(note.pitch);
        const wide = black ? KEY * 0.6 : KEY;
        // The clip cuts bars off at the keyboard. It has to be undone for each note, or the keys
        // painted later would be cut away too.
        ctx.save();
        ctx.beginPath();
        ctx.rect(0, 0, width, KEYS);
        ctx.clip();
        box(ctx, x + 2, bottom - tall, wide - 4, tall, 8, black ? dark : color);
        ctx.restore();
        const age = time - note.at;
        // The end is excluded, so a key is let go at the moment its note's length is up. If both
        // hands hold one pitch, the right hand's colour wins, being set last.
        if (age >= 0 && age < note.length) {
          pressed.set(note.pitch, color);
          halo(ctx, x + wide / 2, KEYS, 64, color, 0.9 - (age / note.length) * 0.5);
          // Sparks follow from the note's age and start alone, so a frame looks the same however
          // often it is drawn. They shrink to nothing after about 0.56 seconds.
          for (let spark = 0; spark < 5; spark++) {
            const lift = age * (90 + spark * 34);
            disc(
              ctx,
              x + wide / 2 + Math.sin(spark * 9 + note.at * 7) * (8 + lift * 0.4),
              KEYS - lift,
              mix(3.5, 0, Math.min(1, age * 1.8)),
              '#ffffff',
            );
          }
        }
      }
    }
    ctx.fillStyle = '#0c071f';
    ctx.fillRect(0, KEYS, width, height - KEYS);
    // White keys go first, since the black ones lie over their edges.
    for (const black of [false, true]) {
      for (const pitch of range(50, (index) => LOW + index)) {
        const key = keyOf(pitch);
        if (key.black !== black || key.x >= width) continue;
        const color = pressed.get(pitch);
        const down = color ? 3 : 0;
        if (black) box(ctx, key.x, KEYS + 4 + down, KEY * 0.6, 80, [0, 0, 5, 5], color ?? '#1a1330');
        else box(ctx, key.x + 1, KEYS + 4 + down, KEY - 2, 130, 5, color ?? '#f7f3ff');
      }
    }
    ctx.fillStyle = '#ff4f8b';
    ctx.fillRect(0, KEYS, width, 4);
    write(ctx, 'Lluvia en la ventana', width - 28, 38, 26, '#ffffff', 'right');
    write(ctx, 'piano · nivel medio', width - 28, 68, 17, '#ffffffa0', 'right');
  };
}

export const piano: Clip = {
  name: 'piano',
  ...WIDE,
  seconds: 18,
  poster: 6.05,
  notes: [...left, ...right, ...hum],
  scene,
};
