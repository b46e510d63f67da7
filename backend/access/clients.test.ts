import {
  addDoc,
  collection,
  deleteDoc,
  deleteField,
  doc,
  getCountFromServer,
  getDoc,
  getDocs,
  increment,
  limit,
  orderBy,
  query,
  runTransaction,
  serverTimestamp,
  setDoc,
  setLogLevel,
  updateDoc,
  where,
} from 'firebase/firestore';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Person, TestBackend } from '../functions/testClient.ts';
import { WORLD } from './world.ts';

/** The rules as the app meets them: through the client SDK, with accounts that the backend knows. */
let backend: TestBackend;
let people: Record<'nobody' | 'uma' | 'bo' | 'ana' | 'sol', Person>;

beforeAll(async () => {
  setLogLevel('silent');
  backend = await TestBackend.start();
  backend.project.review.setMode('hold');
  people = {
    nobody: backend.visitor(),
    uma: await backend.signIn('uma', { verified: false }),
    bo: await backend.signIn('bo'),
    ana: await backend.signIn('ana'),
    sol: await backend.signIn('sol', { staff: 'reviewer' }),
  };
});
afterAll(() => backend.stop());

beforeEach(() => {
  const { store } = backend.project;
  store.clear();
  store.commit(Object.entries(WORLD).map(([path, fields]) => ({ kind: 'set', path, fields })));
});

async function outcome(work: Promise<unknown>): Promise<string> {
  return work.then(
    () => 'yes',
    (error) => error.code,
  );
}

test.each([
  ['nobody', 'permission-denied', 0, 'permission-denied', 'permission-denied', 'permission-denied'],
  ['uma', 'permission-denied', 0, 'permission-denied', 'permission-denied', 'permission-denied'],
  ['bo', 'permission-denied', 3, 'yes', 'permission-denied', 'permission-denied'],
  ['ana', 'yes', 7, 'yes', 'yes', 'yes'],
  ['sol', 'yes', 8, 'yes', 'permission-denied', 'permission-denied'],
] as const)(
  '%s and a private post of Ana: get %s, list %s, create %s, change %s, delete %s',
  async (name, ...expected) => {
    const { db, uid } = people[name];
    const post = doc(db, 'posts/private');
    const create = addDoc(collection(db, 'posts'), { userId: uid, text: 'Hola', createdAt: serverTimestamp() });
    expect([
      await outcome(getDoc(post)),
      (await getDocs(query(collection(db, 'posts'), where('text', '==', 'Hola'), where('likes', '>=', 0)))).size,
      await outcome(create),
      await outcome(updateDoc(post, { text: 'Adiós', moderation: { status: 'pending' } })),
      await outcome(deleteDoc(post)),
    ]).toEqual(expected);
  },
);

test('a missing document is missing, for whoever asks', async () => {
  for (const { db } of Object.values(people)) expect((await getDoc(doc(db, 'posts/none'))).exists()).toBe(false);
});

test('limits and counts see only what the reader may see', async () => {
  const { store } = backend.project;
  store.clear();
  for (let rank = 0; rank < 30; rank += 1) {
    const moderation = { status: rank < 20 ? 'pending' : 'approved' };
    store.commit([{ kind: 'set', path: `posts/p${rank}`, fields: { userId: 'ana', rank, moderation } }]);
  }
  const posts = query(collection(people.bo.db, 'posts'), orderBy('rank'));
  const page = await getDocs(query(posts, limit(3)));
  expect(page.docs.map(({ id }) => id)).toEqual(['p20', 'p21', 'p22']);
  expect((await getCountFromServer(posts)).data().count).toBe(10);
});

test('a like is one transaction of mark and counter', async () => {
  const { db } = people.bo;
  const mark = doc(db, 'postLikes/open_bo');
  const post = doc(db, 'posts/open');
  await runTransaction(db, async (transaction) => {
    expect((await transaction.get(mark)).exists()).toBe(false);
    transaction.set(mark, { userRef: doc(db, 'users/bo'), postRef: post, createdAt: serverTimestamp() });
    transaction.update(post, { likes: increment(1), updatedAt: serverTimestamp() });
  });
  expect((await getDoc(post)).get('likes')).toBe(4);
  expect(await outcome(updateDoc(post, { likes: increment(1) }))).toBe('permission-denied');
});

test.each([
  ['a path into the review', { 'moderation.status': 'approved' }],
  ['a path beside the state of review', { 'moderation.note': 'x' }],
  ['no review at all', { moderation: deleteField() }],
  ['no counter any more', { likes: deleteField() }],
  ['a path into the owner', { 'userRef.id': 'bo' }],
])('the author of a post cannot write %s', async (_, changes) => {
  expect(await outcome(updateDoc(doc(people.ana.db, 'posts/waiting'), changes))).toBe('permission-denied');
});

test('a merge may create the own user record, and nothing else there', async () => {
  backend.project.store.commit([{ kind: 'delete', path: 'users/uma' }]);
  const record = doc(people.uma.db, 'users/uma');
  expect(await outcome(setDoc(record, { verified: true }, { merge: true }))).toBe('permission-denied');
  expect(await outcome(setDoc(record, { onboardingInterestsCompleted: true }, { merge: true }))).toBe('yes');
  expect(await outcome(updateDoc(record, { 'dailyProgress.likes': increment(1) }))).toBe('yes');
});
