import {
  addDoc,
  arrayUnion,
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
} from 'firebase/firestore';
import * as lite from 'firebase/firestore/lite';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { setAll } from '../firestore/commonWrites.ts';
import { type Person, TestBackend } from '../testing/testBackend.ts';
import { WORLD } from './world.ts';

/** The rules as the app meets them: through the client SDK, with accounts that the backend knows. */
let backend: TestBackend;
let people: Record<'nobody' | 'uma' | 'bo' | 'ana' | 'sol', Person>;

beforeAll(async () => {
  setLogLevel('silent');
  backend = await TestBackend.start();
  backend.project.review.setMode('hold');
  const [uma, bo, ana, sol] = await Promise.all([
    backend.signIn('uma', { verified: false }),
    backend.signIn('bo'),
    backend.signIn('ana'),
    backend.signIn('sol', { staff: 'reviewer' }),
  ]);
  people = { nobody: backend.visitor(), uma, bo, ana, sol };
}, 30_000);
afterAll(() => backend.stop());

beforeEach(() => {
  const { store } = backend.project;
  store.clear();
  store.commit(setAll(WORLD));
});

async function outcome(work: Promise<unknown>): Promise<string> {
  return work.then(
    () => 'yes',
    (error) => error.code,
  );
}

const no = 'permission-denied';

test.each([
  ['nobody', { get: no, list: 'left out', create: no, change: no, delete: no }],
  ['uma', { get: no, list: 'left out', create: no, change: no, delete: no }],
  ['bo', { get: no, list: 'left out', create: 'yes', change: no, delete: no }],
  ['ana', { get: 'yes', list: 'yes', create: 'yes', change: 'yes', delete: 'yes' }],
  ['sol', { get: 'yes', list: 'yes', create: 'yes', change: no, delete: no }],
] as const)('%s and a private post of Ana', async (name, expected) => {
  const { db, uid } = people[name];
  const posts = collection(db, 'posts');
  const post = doc(posts, 'private');
  expect({
    get: await outcome(getDoc(post)),
    list: (await getDocs(posts)).docs.some(({ id }) => id === 'private') ? 'yes' : 'left out',
    create: await outcome(addDoc(posts, { userId: uid, text: 'Hola', createdAt: serverTimestamp() })),
    change: await outcome(updateDoc(post, { text: 'Adiós', moderation: { status: 'pending' } })),
    delete: await outcome(deleteDoc(post)),
  }).toEqual(expected);
});

test('a missing document is missing, for whoever asks', async () => {
  for (const { db } of Object.values(people)) expect((await getDoc(doc(db, 'posts/none'))).exists()).toBe(false);
});

test.each([
  ...['reports/filed', 'reports/none', 'moderationQueue/case', 'moderationQueue/none'],
  ...['postLikes/open_cleo', 'postLikes/none_cleo', 'follows/ana_cleo', 'follows/cleo_ana'],
  ...['users/ana/savedVideos/video', 'users/ana/savedVideos/none', 'chatsupport/ana', 'chatsupport/cleo'],
])('no request tells a stranger whether %s exists', async (path) => {
  backend.project.store.commit(setAll({ 'reports/filed': { reporterId: 'ana' } }));
  const { db } = people.bo;
  const record = doc(db, path);
  const requests = [
    getDoc(record),
    runTransaction(db, (transaction) => transaction.get(record)),
    updateDoc(record, { status: 'closed' }),
    deleteDoc(record),
  ];
  expect(await Promise.all(requests.map(outcome))).toEqual([no, no, no, no]);
});

test('only a user who may write a record hears that it would be too large', async () => {
  const path = 'users/ana/videoPreferences/main';
  backend.project.store.commit(setAll({ [path]: { hiddenVeskVideos: ['a'.repeat(1_040_000)] } }));
  const grow = ({ db }: Person) =>
    outcome(updateDoc(doc(db, path), { hiddenVeskVideos: arrayUnion('a'.repeat(10_000)) }));
  expect([await grow(people.bo), await grow(people.ana)]).toEqual([no, 'invalid-argument']);
});

test('limits and counts see only what the reader may see', async () => {
  const { store } = backend.project;
  store.clear();
  for (let rank = 0; rank < 30; rank += 1) {
    const moderation = { status: rank < 20 ? 'pending' : 'approved' };
    store.commit([{ kind: 'set', path: `posts/p${rank}`, fields: { userId: 'ana', views: rank, moderation } }]);
  }
  const posts = query(collection(people.bo.db, 'posts'), orderBy('views'));
  const page = await getDocs(query(posts, limit(3)));
  expect(page.docs.map(({ id }) => id)).toEqual(['p20', 'p21', 'p22']);
  expect((await getCountFromServer(posts)).data().count).toBe(10);

  const liteDb = lite.getFirestore(people.bo.db.app);
  const { hostname, port } = new URL(backend.origin);
  lite.connectFirestoreEmulator(liteDb, hostname, Number(port));
  const plain = await lite.getDocs(lite.query(lite.collection(liteDb, 'posts'), lite.orderBy('views'), lite.limit(3)));
  expect(plain.docs.map(({ id }) => id)).toEqual(['p20', 'p21', 'p22']);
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
