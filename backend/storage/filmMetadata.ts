import { open } from 'node:fs/promises';
import { Refusal } from '../errors.ts';
import { clearBytes } from './clearBytes.ts';
import { type Box, FilmBoxes } from './filmBoxes.ts';
import { runsOf, trackIdOf } from './filmFragments.ts';
import { clearTags } from './webmTags.ts';

/*
 * Phones write into a film where it was made, and everybody who may see it loads the file as it was uploaded. Each phone
 * and editor has boxes of its own for that, so those that players need are kept, and all others become free space. The
 * file keeps its length: players find picture and sound by their distance from its beginning.
 */

/** The boxes that players need, by the name of the one around them. What has no line of its own is kept whole. */
const NEEDED = new Map([
  ['', ['ftyp', 'wide', 'moov', 'mdat', 'styp', 'sidx', 'moof', 'mfra']],
  ['moov', ['mvhd', 'trak', 'mvex', 'cmov']],
  ['trak', ['tkhd', 'tapt', 'edts', 'tref', 'mdia']],
  ['mdia', ['mdhd', 'elng', 'hdlr', 'minf']],
]);
/** Picture and sound. Further tracks hold the place at each moment, some as subtitles. */
const PLAYED = ['vide', 'soun'];
/** The tables that tell where a track's samples lie, with the length of each place. */
const OFFSET_BYTES = new Map([
  ['stco', 4],
  ['co64', 8],
]);
/** A film of some hours has fewer. They are sorted in memory. */
const MOST_CHUNKS = 1_000_000;

/** Empties whatever a film's file holds besides picture and sound. */
export async function clearFilmMetadata(path: string, contentType: string): Promise<void> {
  await using file = await open(path, 'r+');
  if (contentType === 'video/webm') {
    await clearTags(file);
  } else {
    const film = new FilmBoxes(file);
    const whole = await film.whole();
    await clearUnneeded(film, whole);
    await clearUnplayedTracks(film, whole);
  }
  await file.datasync();
}

async function clearUnneeded(film: FilmBoxes, outer: Box): Promise<void> {
  const needed = NEEDED.get(outer.name);
  if (!needed) return;
  for await (const box of film.inside(outer)) {
    await (needed.includes(box.name) ? clearUnneeded(film, box) : film.free(box));
  }
}

/** Takes out the tracks that nobody plays, with what they have among picture and sound. */
async function clearUnplayedTracks(film: FilmBoxes, whole: Box): Promise<void> {
  const index = await film.find(whole, 'moov');
  if (!index) return;
  const played: Box[] = [];
  const unplayed: Box[] = [];
  for await (const track of film.inside(index, 'trak')) {
    const kind = await film.find(track, 'mdia', 'hdlr');
    const isPlayed = kind && PLAYED.includes((await film.read(kind.content + 8, 4)).toString('latin1'));
    (isPlayed ? played : unplayed).push(track);
  }
  if (unplayed.length === 0) return;

  const isInFragments = (await film.find(index, 'mvex')) !== undefined;
  const chunks = await chunksOf(film, unplayed);
  const needed = await chunksOf(film, played);
  if (isInFragments) {
    const ids = new Set<number | undefined>();
    for (const track of unplayed) ids.add(await trackIdOf(film, track));
    for await (const { trackId, start } of runsOf(film, whole)) (ids.has(trackId) ? chunks : needed).push(start);
  }
  for await (const { start, end } of film.inside(whole)) needed.push(start, end);
  await clearChunks(film, chunks, needed, whole.end);
  // Each fragment names its tracks again, and ffmpeg refuses the film if one of them is missing.
  if (isInFragments) return;
  for (const track of unplayed) await film.free(track);
}

/** Clears chunks of samples up to the next place that is needed. */
async function clearChunks(film: FilmBoxes, chunks: number[], needed: number[], fileEnd: number): Promise<void> {
  // Arrays of this type are sorted several times as fast.
  const places = new Float64Array(needed).sort();
  let next = 0;
  let cleared = 0;
  for (const start of new Float64Array(chunks).sort()) {
    if (start < cleared) continue;
    // An empty chunk begins where the next one does, which may be a needed one.
    while (next < places.length && Number(places[next]) < start) next += 1;
    // A film can name places behind its end. Clearing up to one of those would fill the disk with zeros.
    cleared = Math.min(places[next] ?? start, fileEnd);
    await clearBytes(film.file, start, cleared);
  }
}

/** Where in the file the tracks' chunks of samples begin. */
async function chunksOf(film: FilmBoxes, tracks: readonly Box[]): Promise<number[]> {
  const chunks: number[] = [];
  for (const track of tracks) {
    const tables = await film.find(track, 'mdia', 'minf', 'stbl');
    if (!tables) continue;
    for await (const table of film.inside(tables)) {
      const width = OFFSET_BYTES.get(table.name);
      if (!width) continue;
      // The offsets follow a version and their count.
      const length = table.end - table.content - 8;
      if (chunks.length + length / width > MOST_CHUNKS) {
        throw new Refusal('INVALID_ARGUMENT', 'The film has too many chunks.');
      }
      const offsets = await film.read(table.content + 8, Math.max(0, length));
      for (let at = 0; at + width <= length; at += width) {
        chunks.push(width === 8 ? Number(offsets.readBigUInt64BE(at)) : offsets.readUInt32BE(at));
      }
    }
  }
  return chunks;
}
