// Draws clips and pictures into their files: see README.md beside this file.
import { execFileSync, spawn } from 'node:child_process';
import { copyFile, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Page } from '@playwright/test';
import { randomOf } from './canvas.ts';
import type { Clip, Picture } from './clip.ts';
import { CLIPS } from './clips.ts';
import { palettePng } from './palettePng.ts';
import { PICTURES } from './pictures.ts';
import { ANIMATIONS } from './rewards/animations.ts';
import { drawMoments, openStudio } from './studio.ts';
import { synthesise } from './synth.ts';

const ROOT = fileURLToPath(new URL('../', import.meta.url));
const TARGET = join(ROOT, 'backend/media/files');
/**
 * Frames asked for in one `drawMoments` call, so a clip holds at most this many PNG images while
 * they wait for the encoder.
 */
const BATCH = 15;
/** Long clips are coarser, to stay small. */
const LONG_SECONDS = 30;
const AVIF_OPTIONS = '-y -loglevel error -f png_pipe -i - -c:v libaom-av1 -still-picture 1 -crf 26'.split(' ');

/**
 * Pipes PNG frames into ffmpeg while it reads the sound from a finished file, which is why the
 * sound is written before the encoder starts. The film is encoded in the scratch directory and
 * copied after a clean end, so a failed run leaves an earlier film in place.
 */
async function renderClip(page: Page, clip: Clip, scratch: string): Promise<void> {
  const isLong = clip.seconds > LONG_SECONDS;
  const rate = isLong ? 24 : 30;
  const sound = join(scratch, `${clip.name}.wav`);
  const film = join(scratch, `${clip.name}.mp4`);
  await writeFile(sound, synthesise(clip.notes, clip.seconds, randomOf(7)));

  const encoder = spawn(
    'ffmpeg',
    [
      ...`-y -loglevel error -f image2pipe -framerate ${rate} -c:v png -i -`.split(' '),
      ...['-i', sound, '-vf', 'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p'],
      ...'-colorspace bt709 -color_primaries bt709 -color_trc bt709'.split(' '),
      ...'-c:v libx264 -profile:v main -preset veryslow -tune animation'.split(' '),
      ...`-crf ${isLong ? 36 : 34} -g ${rate * 4} -c:a aac -b:a 48k -ac 1`.split(' '),
      ...'-map_metadata -1 -fflags +bitexact -movflags +faststart'.split(' '),
      film,
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // The listeners are attached before the first frame is written, so an early failure to start is
  // not missed. A null code, from a process ended by a signal, also rejects.
  const ended = new Promise<void>((resolve, reject) => {
    encoder.on('error', reject);
    encoder.on('close', (code) =>
      code === 0 ? resolve() : reject(new Error(`${clip.name}: ffmpeg ended with ${code}`)),
    );
  });

  // A clip of 1.25 seconds at 30 frames a second gives 37.5, rounded to 38 frames, drawn in
  // batches of 15, 15 and 8. The pipe carries no frame numbers, so batches must be drawn and
  // written in order.
  const frames = Math.round(clip.seconds * rate);
  for (let first = 0; first < frames; first += BATCH) {
    const times = Array.from({ length: Math.min(BATCH, frames - first) }, (_, index) => (first + index) / rate);
    for (const image of await drawMoments(page, { module: 'paint.ts', name: clip.name, times, type: 'image/png' })) {
      // A false result means that the pipe's buffer is full. Waiting for `drain` keeps frames from
      // piling up in memory.
      if (!encoder.stdin.write(image)) await new Promise((resolve) => encoder.stdin.once('drain', resolve));
    }
  }
  // Ending the input tells ffmpeg that no more frames follow; without it, `ended` would never
  // settle.
  encoder.stdin.end();
  await ended;
  await copyFile(film, join(TARGET, `${clip.name}.mp4`));
}

/**
 * The target's ending picks the format: AVIF is encoded from a PNG, PNG gets a palette, and the
 * rest is JPEG. A clip's poster has no `file`, so it lands beside the film under the same name.
 */
async function renderPicture(page: Page, { name, file }: Pick<Picture, 'name' | 'file'>, time: number): Promise<void> {
  const target = file ? join(ROOT, file) : join(TARGET, `${name}.jpg`);
  const isAvif = target.endsWith('.avif');
  const isPng = target.endsWith('.png');
  const type = isAvif || isPng ? 'image/png' : 'image/jpeg';
  const [image] = await drawMoments(page, { module: 'paint.ts', name, times: [time], type, quality: 0.76 });
  if (!image) return;
  // Browsers read this format, but don't write it.
  if (isAvif) execFileSync('ffmpeg', [...AVIF_OPTIONS, target], { input: image });
  else await writeFile(target, isPng ? await palettePng(image) : image);
}

const wanted = process.argv.slice(2);
/**
 * Without arguments everything is chosen. `rewards/animations/` takes each name that starts so,
 * while `rewards/animations/gift.json` must match exactly.
 */
const chosen = ({ name }: { name: string }) =>
  wanted.length === 0 || wanted.some((wish) => (wish.endsWith('/') ? name.startsWith(wish) : name === wish));
for (const { name, text } of ANIMATIONS.filter(chosen)) await writeFile(join(ROOT, 'assets', name), text);
/**
 * Jobs are functions waiting for a page. They read `scratch`, which is declared further down, so
 * none may run before that line.
 */
const jobs = [
  ...PICTURES.filter(chosen).map((picture) => (page: Page) => renderPicture(page, picture, 0)),
  ...CLIPS.filter(chosen).map((clip) => async (page: Page) => {
    await renderPicture(page, { name: clip.name }, clip.poster);
    await renderClip(page, clip, scratch);
    console.log(`${clip.name}: ready`);
  }),
];

const scratch = await mkdtemp(join(tmpdir(), 'korvex-media-'));
const studio = await openStudio();
// Four workers, each with its own page, empty one shared list. `shift` runs without interruption,
// so no job is taken twice.
await Promise.all(
  Array.from({ length: 4 }, async () => {
    const page = await studio.page();
    for (let job = jobs.shift(); job; job = jobs.shift()) await job(page);
  }),
);
await studio.close();
await rm(scratch, { recursive: true });
