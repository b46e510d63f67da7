import { beforeEach, describe, expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { Reference, Timestamp } from '../../../backend/firestore/model';
import {
  addVideoToPlaylist,
  createPlaylist,
  deletePlaylist,
  getMyPlaylists,
  isVideoInPlaylist,
  newPlaylistId,
  removeVideoFromPlaylist,
  renamePlaylist,
  updatePlaylistThumbnail,
} from './playlists';
import { preparePlaylistPlayback } from './preparePlaylistPlayback';

const { faults, store } = backend.project;
const approved = { userRef: new Reference('users/bo'), moderation: { status: 'approved' }, visibility: 'public' };
const playable = (name: string) => ({ ...approved, title: name, videoUrl: `https://media.example/${name}.mp4` });
const list = (ownerId: string, ...videoIds: string[]) => ({
  ownerId,
  ownerRef: new Reference(`users/${ownerId}`),
  name: 'Mix',
  videoIds,
});

beforeEach(async () => {
  faults.clear();
  store.clear();
  put({ 'playlists/mine': list('me', 'a', 'b'), 'playlists/theirs': list('bo', 'a') });
  await enter('me');
});

test('a creation that is tried again leaves the playlist as the first one stored it', async () => {
  const id = newPlaylistId();
  await createPlaylist({ id, name: 'Noche' });
  await addVideoToPlaylist(id, 'a');
  await createPlaylist({ id, name: 'Noche' });
  expect((await getMyPlaylists()).filter(({ name }) => name === 'Noche')).toMatchObject([{ id, videoIds: ['a'] }]);
});

describe('the videos of a playlist', () => {
  test('stand there once, in the order of addition, and are counted', async () => {
    const id = await createPlaylist({ name: ' ab ' });
    expect(stored(`playlists/${id}`)).toMatchObject({ name: 'ab', videoIds: [], videoCount: 0, thumbnail: '' });
    await addVideoToPlaylist(id, 'a');
    const answers = await Promise.all([
      addVideoToPlaylist(id, 'b', 'https://cover'),
      addVideoToPlaylist(id, 'b', 'https://cover'),
      addVideoToPlaylist(id, 'c', 'https://cover'),
    ]);
    expect(answers.filter(Boolean)).toHaveLength(2);
    expect(stored(`playlists/${id}`)).toMatchObject({ videoCount: 3, thumbnail: 'https://cover' });

    expect(await removeVideoFromPlaylist(id, 'a')).toBe(true);
    expect(await removeVideoFromPlaylist(id, 'a')).toBe(false);
    expect([await isVideoInPlaylist(id, 'a'), await isVideoInPlaylist(id, 'b')]).toEqual([false, true]);
    expect(stored(`playlists/${id}`)).toMatchObject({ videoCount: 2, thumbnail: 'https://cover' });
  });

  test.each([
    ['add to', 'No tienes permiso para modificar', () => addVideoToPlaylist('theirs', 'b')],
    ['rename', 'No tienes permiso para modificar', () => renamePlaylist('theirs', 'Mío')],
    ['delete', 'No tienes permiso para eliminar', () => deletePlaylist('theirs')],
    ['play', 'playlist-unavailable', () => preparePlaylistPlayback('theirs')],
  ])('are their owner’s business: nobody else may %s it', async (_, refusal, change) => {
    await expect(change()).rejects.toThrow(refusal);
    expect(stored('playlists/theirs')).toEqual(list('bo', 'a'));
  });
});

test('people see their own playlists, the last changed first', async () => {
  put({ 'playlists/older': { ...list('me'), name: '', createdAt: Timestamp.fromMillis(1000) } });
  expect(await getMyPlaylists()).toMatchObject([
    { id: 'older', name: 'Playlist', videoCount: 0 },
    { id: 'mine', videoCount: 2 },
  ]);
  await renamePlaylist('mine', 'Nueva');
  await updatePlaylistThumbnail('mine', 'https://cover');
  expect((await getMyPlaylists())[0]).toMatchObject({ name: 'Nueva', thumbnail: 'https://cover' });
  await expect(renamePlaylist('mine', ' x ')).rejects.toThrow('demasiado corto');
  await Promise.all([deletePlaylist('mine'), deletePlaylist('gone')]);
  expect(await getMyPlaylists()).toHaveLength(1);
});

describe('playing a playlist', () => {
  test('leaves out what is missing, withdrawn or refused', async () => {
    put({
      'playlists/mine': list('me', 'b', 'gone', 'pending', 'b', 'a/comments/x', 'hidden', 'a'),
      'publicaciones/a': playable('a'),
      'publicaciones/b': playable('b'),
      'publicaciones/pending': { ...playable('p'), moderation: { status: 'pending' } },
      'publicaciones/hidden': { ...playable('h'), videoHidden: true },
    });
    const entries = await preparePlaylistPlayback('mine');
    expect(entries.map(({ id, playlistId, playlistName }) => [id, playlistId, playlistName])).toEqual([
      ['b', 'mine', 'Mix'],
      ['a', 'mine', 'Mix'],
    ]);
  });

  test('fails when its person has gone meanwhile', async () => {
    put({ 'publicaciones/a': playable('a'), 'publicaciones/b': playable('b') });
    await enter('bo');
    await enter('me');
    faults.order('firestore/read', { delayMs: 500 });
    const opening = preparePlaylistPlayback('mine');
    await enter('bo');
    await expect(opening).rejects.toThrow('playlist-unavailable');
  });
});
