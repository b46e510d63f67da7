import type { Note, Voice } from './tune.ts';

const RATE = 44_100;

interface Sound {
  attack: number;
  release: number;
  /** Share of the echo that this voice sends out. */
  echo: number;
  /** The wave at `age` seconds; `phase` counts whole swings. */
  wave(phase: number, age: number): number;
}

const sine = (phase: number): number => Math.sin(phase * Math.PI * 2);

/** A saw made of its first partials, so that nothing above hearing folds back. */
function saw(phase: number, partials: number, dullness: number): number {
  let sum = 0;
  for (let partial = 1; partial <= partials; partial++) sum += sine(phase * partial) / partial ** dullness;
  return sum * 0.6;
}

const TONES: Partial<Record<Voice, Sound>> = {
  pluck: {
    attack: 0.004,
    release: 0.25,
    echo: 0.35,
    wave: (phase, age) =>
      Math.exp(-age * 4) * (sine(phase) + 0.4 * sine(phase * 2) * Math.exp(-age * 8) + 0.2 * sine(phase * 3)),
  },
  lead: {
    attack: 0.02,
    release: 0.12,
    echo: 0.3,
    wave: (phase, age) => 0.8 * saw(phase + 0.004 * Math.sin(age * 34) * Math.min(1, age * 3), 9, 1.25),
  },
  pad: {
    attack: 0.5,
    release: 0.7,
    echo: 0.2,
    wave: (phase) => 0.5 * (saw(phase * 1.002, 5, 1.9) + saw(phase * 0.998, 5, 1.9)),
  },
  bass: {
    attack: 0.006,
    release: 0.08,
    echo: 0,
    wave: (phase, age) => Math.tanh(1.6 * (sine(phase) + 0.5 * sine(phase * 2) * Math.exp(-age * 6))),
  },
  bell: {
    attack: 0.002,
    release: 0.8,
    echo: 0.45,
    wave: (phase, age) =>
      Math.exp(-age * 2.2) * Math.sin(phase * Math.PI * 2 + 1.6 * Math.exp(-age * 5) * sine(phase * 3.5)),
  },
};

type Drum = (age: number, noise: number, fast: number) => number;

const DRUMS: Partial<Record<Voice, Drum>> = {
  kick: (age) => 1.5 * Math.exp(-age * 9) * Math.sin(2 * Math.PI * (48 * age + 5 * (1 - Math.exp(-age * 32)))),
  snare: (age, noise) => Math.exp(-age * 18) * (0.7 * noise + 0.6 * Math.sin(2 * Math.PI * 185 * age)),
  hat: (age, _noise, fast) => 0.45 * Math.exp(-age * 55) * fast,
  clap: (age, noise) => 0.8 * noise * (Math.exp(-age * 24) + (age > 0.012 && age < 0.02 ? 0.6 : 0)),
};

function addTone(note: Note, sound: Sound, dry: Float32Array, wet: Float32Array): void {
  const frequency = 440 * 2 ** ((note.pitch - 69) / 12);
  const begin = Math.round(note.at * RATE);
  const count = Math.round((note.length + sound.release) * RATE);
  for (let index = 0; index < count && begin + index < dry.length; index++) {
    const age = index / RATE;
    const rise = Math.min(1, age / sound.attack);
    const fall = age < note.length ? 1 : Math.max(0, 1 - (age - note.length) / sound.release) ** 2;
    const value = sound.wave(frequency * age, age) * rise * fall * note.gain;
    dry[begin + index] = (dry[begin + index] ?? 0) + value;
    wet[begin + index] = (wet[begin + index] ?? 0) + value * sound.echo;
  }
}

function addDrum(note: Note, drum: Drum, dry: Float32Array, noise: () => number): void {
  const begin = Math.round(note.at * RATE);
  let before = 0;
  for (let index = 0; index < RATE * 0.4 && begin + index < dry.length; index++) {
    const value = noise() * 2 - 1;
    dry[begin + index] = (dry[begin + index] ?? 0) + drum(index / RATE, value, value - before) * note.gain;
    before = value;
  }
}

/** The notes as a mono WAV file of the given length, with its end faded out. */
export function synthesise(notes: readonly Note[], seconds: number, noise: () => number): Buffer {
  const dry = new Float32Array(Math.round(seconds * RATE));
  const wet = new Float32Array(dry.length);
  for (const note of notes) {
    const tone = TONES[note.voice];
    const drum = DRUMS[note.voice];
    if (tone) addTone(note, tone, dry, wet);
    if (drum) addDrum(note, drum, dry, noise);
  }

  const delay = Math.round(0.31 * RATE);
  const wav = Buffer.alloc(44 + dry.length * 2);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(36 + dry.length * 2, 4);
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20);
  wav.writeUInt16LE(1, 22);
  wav.writeUInt32LE(RATE, 24);
  wav.writeUInt32LE(RATE * 2, 28);
  wav.writeUInt16LE(2, 32);
  wav.writeUInt16LE(16, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(dry.length * 2, 40);
  for (let index = 0; index < dry.length; index++) {
    const echoed = (wet[index] ?? 0) + (wet[index - delay] ?? 0) * 0.55;
    wet[index] = echoed;
    const left = (dry.length - index) / RATE;
    const value = Math.tanh(((dry[index] ?? 0) + (wet[index - delay] ?? 0)) * 0.62) * Math.min(1, left / 0.4);
    wav.writeInt16LE(Math.round(value * 30_000), 44 + index * 2);
  }
  return wav;
}
