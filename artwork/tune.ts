/** Small melodies as text: one word per step, "." rests, "-" holds the note before it, "+" joins a chord. */

export type Voice = 'pluck' | 'lead' | 'pad' | 'bass' | 'bell' | 'kick' | 'snare' | 'hat' | 'clap';

export interface Note {
  /** Seconds from the start. */
  readonly at: number;
  readonly length: number;
  /** Half-tones, A4 is 69. Drums have none of their own. */
  readonly pitch: number;
  readonly voice: Voice;
  readonly gain: number;
}

const TONES: Readonly<Record<string, number>> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

export function pitchOf(name: string): number {
  const [, letter = 'A', sign = '', octave = '4'] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  const bend = sign === '#' ? 1 : sign === 'b' ? -1 : 0;
  return (Number(octave) + 1) * 12 + (TONES[letter] ?? 9) + bend;
}

export interface LineOptions {
  bpm: number;
  /** Beats per step. */
  unit?: number;
  /** The beat at which the line begins. */
  from?: number;
  times?: number;
  gain?: number;
}

export function line(voice: Voice, steps: string, options: LineOptions): Note[] {
  const { bpm, unit = 0.5, from = 0, times = 1, gain = 0.5 } = options;
  const second = 60 / bpm;
  const words = steps.split(/\s+/).filter((word) => word !== '' && word !== '|');
  const notes: Note[] = [];
  for (let turn = 0; turn < times; turn++) {
    words.forEach((word, index) => {
      if (word === '.' || word === '-') return;
      let held = 1;
      while (words[index + held] === '-') held += 1;
      const start = (from + (turn * words.length + index) * unit) * second;
      for (const name of word.split('+')) {
        notes.push({
          at: start,
          length: held * unit * second,
          pitch: name === 'x' ? 60 : pitchOf(name),
          voice,
          gain,
        });
      }
    });
  }
  return notes;
}

/** How strongly the chosen notes sound at a moment, for pictures that move with the music. */
export function beat(notes: readonly Note[], time: number, voices: readonly Voice[], fade = 0.25): number {
  let level = 0;
  for (const note of notes) {
    const age = time - note.at;
    if (age >= 0 && age < fade * 4 && voices.includes(note.voice)) level = Math.max(level, Math.exp(-age / fade));
  }
  return level;
}
