import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { enter, put, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { readOwnVideo, saveVideoDetails } from './videoDetails';

const approved = { userRef: new Reference('users/ana'), visibility: 'public', moderation: { status: 'approved' } };
const video = { ...approved, title: 'Viejo', description: 'Antes', category: 'Deportes' };

test('what another window has saved meanwhile stays, and the video is found by it', async () => {
  put({ 'users/ana': {}, 'publicaciones/v': video });
  await enter('ana');
  const read = await readOwnVideo('v');
  if (!read) throw new Error('not read');
  await saveVideoDetails(read, { ...read, title: 'Viejo ' });
  expect(stored('publicaciones/v')).toEqual(video);

  put({ 'publicaciones/v': { ...video, text: 'Nuevo', title: 'Nuevo', commentsEnabled: false } });
  await saveVideoDetails(read, { ...read, description: 'Después' });
  expect(stored('publicaciones/v')).toMatchObject({
    title: 'Nuevo',
    description: 'Después',
    commentsEnabled: false,
    moderation: { status: 'pending' },
    searchTitle: 'nuevo',
    searchKeywords: ['nuevo', 'despues', 'deportes'],
  });
});
