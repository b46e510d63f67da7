import { collection, doc, getDocs, increment, limit, orderBy, type Query, query } from 'firebase/firestore';
import { beforeAll, expect, test } from 'vitest';
import { db, enter, put, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { authorContentQuery, moderatedQuery, updateModeratedDocument } from './moderatedAccess';

const approved = { userRef: new Reference('users/ana'), moderation: { status: 'approved' } };
const hidden = { ...approved, moderation: { status: 'hidden', by: 'staff' } };

const RECORDS = {
  open: { ...approved, visibility: 'public' },
  fans: { ...approved, visibility: 'followers' },
  private: { ...approved, visibility: 'private' },
  plain: approved,
  hidden: { ...hidden, visibility: 'public' },
};

/** It needs no review. */
const OWN = 'users/ana/savedVideos';

function putInto(path: string): void {
  put(Object.fromEntries(Object.entries(RECORDS).map(([id, fields]) => [`${path}/${id}`, fields])));
}

async function idsOf(list: Query): Promise<string[]> {
  return (await getDocs(list)).docs.map(({ id }) => id);
}

beforeAll(() => {
  for (const path of ['posts', 'publicaciones/v/comments', OWN]) putInto(path);
});

test('others find what is approved and meant for them', async () => {
  await enter('bo');
  expect(await idsOf(moderatedQuery(collection(db, 'posts')))).toEqual(['fans', 'open']);
  expect(await idsOf(authorContentQuery(collection(db, 'posts'), 'ana'))).toEqual(['fans', 'open']);
  expect(await idsOf(authorContentQuery(collection(db, 'posts'), 'bo'))).toEqual([]);
});

test('an author finds all of his own', async () => {
  await enter('ana');
  expect(await idsOf(authorContentQuery(collection(db, 'posts'), 'ana'))).toHaveLength(5);
  expect(await idsOf(moderatedQuery(collection(db, 'posts')))).toEqual(['fans', 'open']);
});

test('comments have no audience of their own, other collections no review', async () => {
  await enter('ana');
  expect(await idsOf(moderatedQuery(collection(db, 'publicaciones/v/comments')))).toHaveLength(4);
  expect(await idsOf(moderatedQuery(collection(db, OWN)))).toHaveLength(5);
});

test('a query that is already built only gets what is added', async () => {
  await enter('ana');
  const base = query(collection(db, OWN), orderBy('visibility'));
  expect(await idsOf(moderatedQuery(base, limit(2)))).toEqual(['fans', 'private']);
});

test.each([
  [{ text: 'Hola' }, { status: 'pending' }],
  [{ 'poll.question': '¿Sí?' }, { status: 'pending' }],
  [{ deleted: true }, { status: 'pending' }],
  [{ share: increment(1) }, hidden.moderation],
])('after the edit %j the review stands at %j', async (changes, moderation) => {
  await enter('ana');
  put({ 'posts/edited': { ...hidden, visibility: 'public', share: 0 } });
  await updateModeratedDocument(doc(db, 'posts', 'edited'), changes);
  expect(stored('posts/edited')?.moderation).toEqual(moderation);
});

test('records without review get plain updates, and missing ones are not made', async () => {
  await enter('ana');
  put({ 'playlists/edited': { ownerId: 'ana', name: 'Mix' } });
  await updateModeratedDocument(doc(db, 'playlists', 'edited'), { thumbnail: 'a.jpg' });
  expect(stored('playlists/edited')).toEqual({ ownerId: 'ana', name: 'Mix', thumbnail: 'a.jpg' });
  await expect(updateModeratedDocument(doc(db, 'posts', 'nowhere'), { text: 'Hola' })).rejects.toThrow();
});
