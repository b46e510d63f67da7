import type { Box, FilmBoxes } from './filmBoxes.ts';

/** The samples of one track that lie side by side in a fragment. */
interface Run {
  trackId: number;
  /** Where in the file they begin. */
  start: number;
}

/** Flags of a fragment's track. */
const HAS_BASE = 0x01;
const BASE_IS_FRAGMENT = 0x2_00_00;
/** Flag of a run. */
const HAS_OFFSET = 0x01;

/** The runs of all fragments, but for a fragment that leaves open where one of its tracks begins. */
export async function* runsOf(film: FilmBoxes, whole: Box): AsyncGenerator<Run> {
  for await (const fragment of film.inside(whole, 'moof')) yield* (await runsIn(film, fragment)) ?? [];
}

async function runsIn(film: FilmBoxes, fragment: Box): Promise<Run[] | undefined> {
  const runs: Run[] = [];
  let isFirst = true;
  for await (const track of film.inside(fragment, 'traf')) {
    const head = await film.find(track, 'tfhd');
    if (!head) return undefined;
    const fields = await film.read(head.content, 16);
    const flags = fields.readUInt32BE();
    const hasBase = flags & HAS_BASE;
    if (!hasBase && !(flags & BASE_IS_FRAGMENT) && !isFirst) return undefined;
    isFirst = false;
    const base = hasBase ? Number(fields.readBigUInt64BE(8)) : fragment.start;
    let isKnown = false;
    for await (const run of film.inside(track, 'trun')) {
      const offset = await film.read(run.content, 12);
      if (offset.readUInt32BE() & HAS_OFFSET) {
        runs.push({ trackId: fields.readUInt32BE(4), start: base + offset.readInt32BE(8) });
        isKnown = true;
      } else if (!isKnown) return undefined;
    }
  }
  return runs;
}

/** The id by which fragments name a track of the film's index. */
export async function trackIdOf(film: FilmBoxes, track: Box): Promise<number | undefined> {
  const head = await film.find(track, 'tkhd');
  if (!head) return undefined;
  const fields = await film.read(head.content, 24);
  // Version 1 has two longer times before it.
  return fields.readUInt32BE(fields[0] === 1 ? 20 : 12);
}
