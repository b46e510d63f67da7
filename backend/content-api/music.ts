/*
 * Answers charts, search and single-song requests from the seeded albums. Each call builds the
 * whole list anew through catalogue and then cuts, filters or searches it; the origin goes into
 * the links.
 */
import { normalizeSearchText } from '../../src/records/searchText.ts';
import { Refusal } from '../errors.ts';
import { ALBUMS } from '../seed/songs.ts';

/* The answers of the music calls, in the shape of the outside catalogue. Every storefront has the same songs. */

const FIRST_ID = 1001;

/**
 * Sorting by track keeps the album order among equals: albums A with two songs and B with one give
 * A1, B1, A2, numbered 1001, 1002, 1003. Ids follow these positions, so adding or moving a song in
 * ALBUMS can shift the ids of others.
 */
function catalogue(origin: string) {
  const songs = ALBUMS.flatMap((album) =>
    album.songs.map(([name, seconds], track) => ({ album, name, seconds, track })),
  );
  // The charts take turns between the albums.
  return songs
    .sort((a, b) => a.track - b.track)
    .map(({ album, name, seconds }, index) => ({
      id: String(FIRST_ID + index),
      type: 'songs',
      attributes: {
        name,
        artistName: album.artist,
        albumName: album.name,
        genreNames: [album.genre, 'Music'],
        artwork: { url: `${origin}/media/${album.cover}.{f}` },
        durationInMillis: seconds * 1000,
        url: `${origin}/music/musicDetail?id=${FIRST_ID + index}`,
      },
    }));
}

export function songCharts(origin: string, limit: number): object {
  return { results: { songs: [{ data: catalogue(origin).slice(0, limit) }] } };
}

export function searchSongs(origin: string, search: string, limit: number): object {
  const words = normalizeSearchText(search).split(/\s+/);
  const found = catalogue(origin).filter(({ attributes: { name, artistName, albumName, genreNames } }) => {
    // Only the first genre is searched. The second is "Music" for every song, so that word would
    // match them all.
    const text = normalizeSearchText([name, artistName, albumName, genreNames[0]].join(' '));
    return words.every((word) => text.includes(word));
  });
  return { results: { songs: { data: found.slice(0, limit) } } };
}

export function songWithId(origin: string, id: string): object {
  const song = catalogue(origin).find((candidate) => candidate.id === id);
  if (!song) throw new Refusal('NOT_FOUND', 'There is no such song.');
  return { data: [song] };
}
