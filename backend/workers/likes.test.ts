import { DatabaseSync } from 'node:sqlite';
import { expect, test } from 'vitest';
import { merge, setAll } from '../firestore/commonWrites.ts';
import { Reference } from '../firestore/model.ts';
import { DocumentStore } from '../firestore/store.ts';
import { keepLikes } from './likes.ts';

const ana = new Reference('users/ana');
const bo = new Reference('users/bo');

test('a user has the likes of all their videos, those from before as well', () => {
  const store = new DocumentStore(new DatabaseSync(':memory:'));
  const likes = () => store.get('users/ana')?.fields.likes;
  store.commit(
    setAll({
      'users/ana': { username: 'ana' },
      'users/bo': { likes: 3 },
      'publicaciones/video': { userRef: ana, likedBy: [bo, 'cleo'] },
      'publicaciones/short': { userRef: ana, kind: 'short', likedBy: [bo] },
      'publicaciones/other': { userRef: new Reference('users/cleo'), likedBy: [bo] },
    }),
  );
  keepLikes(store);
  expect([likes(), store.get('users/bo')?.fields.likes]).toEqual([3, 0]);

  store.commit([merge('publicaciones/short', { likedBy: [bo, ana] })]);
  expect(likes()).toBe(4);
  store.commit([{ kind: 'delete', path: 'publicaciones/video' }]);
  expect(likes()).toBe(2);
  store.commit(setAll({ 'users/ana': { username: 'ana' } }));
  expect(likes()).toBe(2);
});
