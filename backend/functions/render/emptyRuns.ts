import { copyFile, open } from 'node:fs/promises';
import { Refusal } from '../../errors.ts';
import { type Box, FilmBoxes } from '../../storage/filmBoxes.ts';

/*
 * Chromium records MP4 in fragments, and about one recording in thirty ends with a fragment in which one track has no
 * samples. The packaged ffmpeg refuses such a file whole. Marking that track's box as free space loses nothing.
 */

/** The file itself, or a mended copy of it at `copy`. */
export async function withoutEmptyRuns(file: string, copy: string): Promise<string> {
  const empty = await emptyTracks(file).catch((error: unknown) => {
    // Chromium records nothing with so many parts, and ffmpeg takes what others do as it is.
    if (error instanceof Refusal) return [];
    throw error;
  });
  if (empty.length === 0) return file;
  await copyFile(file, copy);
  await using mended = await open(copy, 'r+');
  for (const { start } of empty) await mended.write('free', start + 4);
  return copy;
}

async function emptyTracks(path: string): Promise<Box[]> {
  await using file = await open(path);
  const video = new FilmBoxes(file);
  const empty: Box[] = [];
  for await (const fragment of video.inside(await video.whole(), 'moof')) {
    for await (const track of video.inside(fragment, 'traf')) {
      let samples = 0;
      // A run's count of samples follows its version and flags.
      for await (const run of video.inside(track, 'trun'))
        samples += (await video.read(run.content + 4, 4)).readUInt32BE();
      if (samples === 0) empty.push(track);
    }
  }
  return empty;
}
