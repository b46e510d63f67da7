import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { enter, put, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { editablePost } from './postEdit';
import { savePostEdit } from './savePostEdit';

const approved = { userRef: new Reference('users/ana'), moderation: { status: 'approved' } };

test.each(['posts', 'publicaciones'] as const)('in %s, what another window has saved meanwhile stays', async (name) => {
  const read = editablePost({ id: 'p', text: 'Viejo', visibility: 'private' });
  put({ 'users/ana': {}, [`${name}/p`]: { ...approved, text: 'Nuevo', visibility: 'private' } });
  await enter('ana');
  await savePostEdit(name, read, { ...read, followersOnly: true });
  const opened = { text: 'Nuevo', visibility: 'followers', moderation: { status: 'pending' } };
  expect(stored(`${name}/p`)).toMatchObject(opened);
});

test('a video is found by its edited text', async () => {
  put({ 'users/ana': {}, 'publicaciones/v': { ...approved, text: 'Viejo', searchTitle: 'viejo' } });
  await enter('ana');
  const read = editablePost({ id: 'v', text: 'Viejo' });
  await savePostEdit('publicaciones', read, { ...read, text: 'Canción' });
  expect(stored('publicaciones/v')).toMatchObject({ searchTitle: 'cancion', searchKeywords: ['cancion'] });
});
