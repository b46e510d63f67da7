import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ffmpeg } from '../backend/functions/render/ffmpeg.ts';
import { TestBackend } from '../backend/testing/testBackend.ts';
import { DEFAULT_EDITS, type EditRecipe } from '../src/records/videoEdits.ts';
import { type Row, row } from './row.ts';

const SECONDS = 30;
const RECIPE: EditRecipe = {
  ...DEFAULT_EDITS,
  text: 'La mejor jugada de la semana',
  filter: 'warm',
  start: 0,
  end: SECONDS * 1000,
  isShort: true,
  muted: false,
  coverTime: 5000,
};

/** Measures one call of `renderVideoEdit`, on a moving picture with the grain of a camera's. */
export async function renderBench(): Promise<Row[]> {
  const folder = mkdtempSync(join(tmpdir(), 'render-bench-'));
  const backend = await TestBackend.start();
  async function upload(picture: string, length: number): Promise<string> {
    const file = join(folder, 'clip.mp4');
    const inputs = [picture, 'sine'].map((filter) => ['-f', 'lavfi', '-i', filter]);
    await ffmpeg([...inputs, ['-t', length, '-preset', 'veryfast', '-colorspace', 'bt709'], file]);
    return backend.upload('ana', 'video/mp4', readFileSync(file));
  }
  try {
    const ana = await backend.signIn('ana');
    const source = await upload('testsrc2=s=720x1280:r=30,noise=alls=8:allf=t', SECONDS);
    const music = await upload('color', 7);
    const start = performance.now();
    await ana.call('renderVideoEdit', { source, music, recipe: RECIPE });
    const taken = (performance.now() - start) / 1000;
    return [row(`${SECONDS} s of 720p rendered with text, filter and music`, taken, 's', '<= 15')];
  } finally {
    await backend.stop();
    rmSync(folder, { recursive: true, force: true });
  }
}
