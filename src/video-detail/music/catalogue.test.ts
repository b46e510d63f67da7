/*
 * Runs the music catalogue against the local backend, which is imported for its side effects ahead
 * of the services.
 */
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { environment } from '@/services/external/contentApi';
import { getAppleMusicQueue, getAppleMusicTrack, searchAppleMusic } from '@/services/external/musicCatalogue';

test('the local catalogue gives a song with its artwork, and a queue that begins with its artist', async () => {
  environment.appleMusicEnabled = true;
  // Neither case nor word order matters: "azotea LUCES" finds "Luces de azotea".
  const [found] = await searchAppleMusic('azotea LUCES');
  const song = await getAppleMusicTrack(found?.id ?? '');
  expect(song).toMatchObject({ title: 'Luces de azotea', artist: 'Marea Violeta', genre: 'Pop', duration: 204 });
  expect((await fetch(song?.artwork ?? '')).headers.get('Content-Type')).toBe('image/jpeg');

  // Two songs by the same artist lead the four; the other two are by someone else.
  const queue = await getAppleMusicQueue({ currentTrack: song, limit: 4 });
  expect(queue.map(({ artist }) => artist === song?.artist)).toEqual([true, true, false, false]);
  expect(await getAppleMusicTrack('999')).toBeNull();
});
