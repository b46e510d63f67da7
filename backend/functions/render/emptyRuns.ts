import { copyFile, type FileHandle, open } from 'node:fs/promises';

/*
 * Chromium records MP4 in fragments, and about one recording in thirty ends with a fragment in which one track has no
 * samples. The packaged ffmpeg refuses such a file whole. Marking that track's box as free space loses nothing.
 */

const HEADER = 8;
/** Hours of recording have fewer. A file of nothing but tiny boxes must not keep the backend reading. */
const MOST_BOXES = 200_000;

interface Box {
  start: number;
  end: number;
}

/** The file itself, or a mended copy of it at `copy`. */
export async function withoutEmptyRuns(file: string, copy: string): Promise<string> {
  const empty = await emptyTracks(file);
  if (empty.length === 0) return file;
  await copyFile(file, copy);
  await using mended = await open(copy, 'r+');
  for (const { start } of empty) await mended.write('free', start + 4);
  return copy;
}

async function emptyTracks(file: string): Promise<Box[]> {
  await using video = await open(file);
  let count = 0;
  async function* boxes(type: string, from: number, to: number): AsyncGenerator<Box> {
    for (let start = from; start + HEADER <= to && count++ < MOST_BOXES; ) {
      const header = await read(video, start, HEADER);
      const end = start + header.readUInt32BE();
      if (end < start + HEADER || end > to) return;
      if (header.toString('latin1', 4) === type) yield { start, end };
      start = end;
    }
  }
  const inside = (type: string, { start, end }: Box) => boxes(type, start + HEADER, end);

  const empty: Box[] = [];
  for await (const fragment of boxes('moof', 0, (await video.stat()).size)) {
    for await (const track of inside('traf', fragment)) {
      let samples = 0;
      // A run's count of samples follows its version and flags.
      for await (const run of inside('trun', track))
        samples += (await read(video, run.start + HEADER + 4, 4)).readUInt32BE();
      if (samples === 0) empty.push(track);
    }
  }
  return empty;
}

async function read(video: FileHandle, position: number, length: number): Promise<Buffer> {
  return (await video.read(Buffer.alloc(length), 0, length, position)).buffer;
}
