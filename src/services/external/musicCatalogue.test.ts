/*
 * Tests the music catalogue with `apiClient.request` replaced by a spy, so the answers are made up
 * here and the calls can be counted. The catalogue is switched on before each test and off
 * afterwards, by changing the shared `environment`. `serve` prepares the answers for searches and
 * charts; tests of a single track set their own.
 */
import '@/testing/localBackend';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { apiClient, environment } from './contentApi';
import { ApiError } from './httpClient';
import {
  getAppleMusicBestArtwork,
  getAppleMusicCharts,
  getAppleMusicQueue,
  getAppleMusicTrack,
  searchAppleMusic,
  toAppleMusicItem,
} from './musicCatalogue';

/**
 * This works because the catalogue calls `request` as a method of the shared client at the time of
 * each request.
 */
const request = vi.spyOn(apiClient, 'request');

const song = (id: number, name = `Song ${id}`) => ({ id: String(id), attributes: { name, artistName: 'Ana' } });
/**
 * Both ends are included: `songs(20, 44)` gives 25 songs.
 */
const songs = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => song(from + index));
const idsOf = (items: readonly { id: string }[]) => items.map(({ id }) => Number(id));

/** Answers searches and charts, each chart being a list of its own. */
function serve({ found = [], charts = [] }: { found?: object[]; charts?: object[][] }): void {
  // The path decides the form of the answer: a search holds one list in `data`, the charts an
  // array of such lists.
  request.mockImplementation(async (path) =>
    path.startsWith('/v1/music/search')
      ? { results: { songs: { data: found } } }
      : { results: { songs: charts.map((data) => ({ data })) } },
  );
}

beforeEach(() => {
  // Clears the counted calls too, on which the tests that expect none or just one depend.
  request.mockReset();
  environment.appleMusicEnabled = true;
});
afterEach(() => {
  environment.appleMusicEnabled = false;
});

test('switched off it asks nothing', async () => {
  environment.appleMusicEnabled = false;
  // Blank text returns before the setting is looked at, so it gives an empty list where "piano"
  // fails.
  expect(await searchAppleMusic('  ')).toEqual([]);
  await expect(searchAppleMusic('piano')).rejects.toMatchObject({ code: 'NOT_CONFIGURED' });
  expect(request).not.toHaveBeenCalled();
});

// 0 and NaN count as no limit and give the usual 20. -3 is raised to 1, 2.9 is rounded down and 40
// is lowered to 25.
test.each([
  [undefined, 20],
  [0, 20],
  [Number.NaN, 20],
  [-3, 1],
  [2.9, 2],
  [40, 25],
])('a limit of %j asks for %i', async (limit, asked) => {
  serve({});
  await searchAppleMusic(' piano ', limit);
  expect(request).toHaveBeenCalledWith(`/v1/music/search?storefront=us&limit=${asked}&q=piano`);
});

// "Music" is passed over as a genre, a negative length becomes 0, and an http picture is refused
// while "HTTPS" in capitals is accepted and kept as written.
test.each([
  [{ genreNames: ['Music', 'Pop'] }, { genre: 'Pop', subcategory: 'Pop' }],
  [{ genreNames: ['Music'] }, { genre: null }],
  [{ durationInMillis: 1500 }, { duration: 1.5 }],
  [{ durationInMillis: -1 }, { duration: 0 }],
  [{ artwork: { url: 'http://a/{w}.{f}' } }, { artwork: null, thumbnail: null }],
  [
    { artwork: { url: 'HTTPS://a/{w}x{h}.{f}' } },
    { thumbnail: 'HTTPS://a/600x600.jpg', artwork150: 'HTTPS://a/150x150.jpg' },
  ],
])('a song with %j becomes %j', (attributes, item) =>
  expect(toAppleMusicItem({ id: 7, attributes })).toMatchObject({ id: '7', title: '', duration: 0, ...item }),
);

test('the largest picture of a song is the best', () => {
  // The first song has a picture template and the second has none; neither needs an id for this.
  const [pictured, bare] = [{ artwork: { url: 'https://a/{w}.{f}' } }, {}].map((attributes) =>
    toAppleMusicItem({ attributes }),
  );
  expect([pictured, bare, null].map(getAppleMusicBestArtwork)).toEqual(['https://a/1000.jpg', null, null]);
});

test('charts give each song once', async () => {
  // Song 3 has no name and is dropped, and song 2 stands in both charts but is listed once.
  serve({
    charts: [
      [song(1), song(2), song(3, '')],
      [song(2, 'Again'), song(4)],
    ],
  });
  expect(idsOf(await getAppleMusicCharts())).toEqual([1, 2, 4]);
  // The limit applies to all the charts together, not to each of them.
  expect(idsOf(await getAppleMusicCharts(2))).toEqual([1, 2]);
});

test('a track is looked up by its number alone', async () => {
  expect(await getAppleMusicTrack('12a')).toBeNull();
  // The letter in "12a" is noticed before anything is sent.
  expect(request).not.toHaveBeenCalled();
  request.mockResolvedValueOnce({ data: [song(123)] });
  expect(await getAppleMusicTrack(' 123 ')).toMatchObject({ id: '123' });
  expect(request).toHaveBeenCalledWith('/v1/music/songs/123?storefront=us');
  // Only 404 means that there is no such song. The 503 below has to reach the caller, who would
  // otherwise take a server that is down for a missing song.
  request.mockRejectedValueOnce(new ApiError('Gone', 404));
  expect(await getAppleMusicTrack('1')).toBeNull();
  request.mockRejectedValueOnce(new ApiError('Down', 503));
  await expect(getAppleMusicTrack('1')).rejects.toMatchObject({ status: 503 });
});

describe('after a song', () => {
  // Song 3 is by "Ana" like all the others, so the queue searches for that name.
  const current = toAppleMusicItem(song(3));

  test('comes more of its artist, and the charts only where that is too little', async () => {
    serve({ found: songs(1, 25), charts: [songs(20, 44)] });
    // The search finds 25 songs, 24 without the current one. That is enough for the usual 15,
    // which end at 16 because 3 is left out.
    expect(idsOf(await getAppleMusicQueue({ currentTrack: current }))).toEqual([
      1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16,
    ]);
    // The single request was the search; the charts weren't asked.
    expect(request).toHaveBeenCalledTimes(1);
    // Now 24 songs are one too few, so the charts with 20 to 44 are added. 20 to 25 are already
    // there, which makes 26 the last one.
    const longer = idsOf(await getAppleMusicQueue({ currentTrack: current, limit: 25 }));
    expect(longer).toHaveLength(25);
    expect(longer.at(-1)).toBe(26);
  });

  test('come the charts where nobody knows the artist', async () => {
    serve({ charts: [songs(1, 4)] });
    // With an id alone there is no artist to search for, but the current song is still left out of
    // the charts.
    expect(idsOf(await getAppleMusicQueue({ currentTrackId: '2' }))).toEqual([1, 3, 4]);
  });
});
