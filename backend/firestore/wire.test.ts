import { randomUUID } from 'node:crypto';
import { deleteApp, initializeApp } from 'firebase/app';
import {
  addDoc,
  and,
  arrayRemove,
  arrayUnion,
  Bytes,
  collection,
  connectFirestoreEmulator,
  type DocumentReference,
  type DocumentSnapshot,
  deleteDoc,
  deleteField,
  doc,
  documentId,
  endAt,
  endBefore,
  FieldPath,
  type Firestore,
  type FirestoreSettings,
  GeoPoint,
  getCountFromServer,
  getDoc,
  getDocFromServer,
  getDocsFromServer,
  increment,
  initializeFirestore,
  limit,
  limitToLast,
  onSnapshot,
  or,
  orderBy,
  type Query,
  type QueryCompositeFilterConstraint,
  query,
  runTransaction,
  serverTimestamp,
  setDoc,
  setLogLevel,
  startAfter,
  startAt,
  Timestamp,
  updateDoc,
  where,
  writeBatch,
} from 'firebase/firestore';
import { afterAll, beforeAll, beforeEach, describe, expect, onTestFinished, test } from 'vitest';
import { Refusal } from '../errors.ts';
import { eventually } from '../testing/eventually.ts';
import { startWireServer, type WireServer } from '../testing/wireServer.ts';
import { setAll } from './commonWrites.ts';
import type { Access } from './database.ts';
import type { StoredDocument, ValueMap } from './model.ts';
import { valueAt } from './values.ts';

const PROJECT = 'wire-test';

/** A record with an owner is his alone. */
const owned: Access = {
  isClosed: () => false,
  mayRead: (caller, document) => isOpenTo(caller?.uid, document),
  visibleTo: (caller) => (document) => isOpenTo(caller?.uid, document),
  checkCommit(caller, { changes }) {
    const refused = changes.some(
      ({ before, after }) => !isOpenTo(caller?.uid, before) || !isOpenTo(caller?.uid, after),
    );
    if (refused) throw new Refusal('PERMISSION_DENIED', 'Not yours.');
  },
};

function isOpenTo(uid: string | undefined, document: StoredDocument | undefined): boolean {
  const owner = document && valueAt(document.fields, ['owner']);
  return owner === undefined || owner === uid;
}

let server: WireServer;
let ana: Firestore;
let bo: Firestore;

beforeAll(async () => {
  setLogLevel('silent');
  server = await startWireServer({ projectId: PROJECT, access: owned });
});

afterAll(() => server.close());

beforeEach(() => {
  server.store.clear();
  ana = connect('ana');
  bo = connect('bo');
});

function connect(person: string, settings: FirestoreSettings = {}): Firestore {
  const app = initializeApp({ projectId: PROJECT, apiKey: 'key' }, randomUUID());
  onTestFinished(() => deleteApp(app));
  const client = initializeFirestore(app, settings);
  connectFirestoreEmulator(client, '127.0.0.1', server.port, { mockUserToken: person });
  return client;
}

function store(documents: Record<string, ValueMap>): void {
  server.store.commit(setAll(documents));
}

const fieldsOf = (path: string) => server.store.get(path)?.fields;

describe('documents', () => {
  test('come back from the server as they were written', async () => {
    const fields = {
      text: 'Años de música 🎸👩‍👩‍👧 "quoted" \\ \n 日本',
      numbers: [0, -0, 1.5, -3, 2 ** 53 - 1, 1e300, Number.NaN, Number.POSITIVE_INFINITY],
      empty: { list: [], map: {}, text: '', nothing: null, no: false },
      time: new Timestamp(1_767_225_600, 123_456_000),
      place: new GeoPoint(0, -70.5),
      bytes: Bytes.fromUint8Array(new Uint8Array([0, 255, 128])),
      author: doc(ana, 'users/ana'),
      'odd.name `with` \\ signs': { deeper: [{ still: { deeper: true } }] },
    };
    await setDoc(doc(ana, 'posts/ñandú 🦤'), fields);
    const snapshot = await getDocFromServer(doc(bo, 'posts/ñandú 🦤'));
    expect(snapshot.metadata).toMatchObject({ fromCache: false, hasPendingWrites: false });
    expect(snapshot.data()).toEqual({ ...fields, author: expect.objectContaining({ path: 'users/ana' }) });
  });

  test('are replaced, merged, updated and deleted', async () => {
    const post = doc(ana, 'posts/a');
    await setDoc(post, { title: 'one', stats: { likes: 1, views: 2 }, tags: ['x'] });
    await setDoc(post, { stats: { likes: 2 } }, { merge: true });
    await updateDoc(post, { 'stats.shares': 3, tags: deleteField() });
    await updateDoc(post, new FieldPath('odd.name'), true);
    expect(fieldsOf('posts/a')).toEqual({ title: 'one', stats: { likes: 2, views: 2, shares: 3 }, 'odd.name': true });
    await setDoc(post, { title: 'two' });
    expect(fieldsOf('posts/a')).toEqual({ title: 'two' });
    await deleteDoc(post);
    expect((await getDocFromServer(post)).exists()).toBe(false);
    await expect(updateDoc(post, { title: 'three' })).rejects.toMatchObject({ code: 'not-found' });
    const added = await addDoc(collection(ana, 'posts'), { title: 'four' });
    expect(fieldsOf(added.path)).toEqual({ title: 'four' });
  });

  test('take counters, list changes and the time from the server', async () => {
    store({ 'posts/a': { likes: 5, tags: ['x', 'y'], old: ['x', 'y'] } });
    const before = Date.now();
    await updateDoc(doc(ana, 'posts/a'), {
      likes: increment(2),
      tags: arrayUnion('y', 'z'),
      old: arrayRemove('y'),
      'checked.at': serverTimestamp(),
    });
    const fields = (await getDocFromServer(doc(ana, 'posts/a'))).data();
    expect(fields).toMatchObject({ likes: 7, tags: ['x', 'y', 'z'], old: ['x'] });
    expect(fields?.checked.at.toMillis()).toBeGreaterThanOrEqual(before);
  });

  test('change together or not at all', async () => {
    const batch = writeBatch(ana);
    for (let index = 0; index < 450; index += 1) batch.set(doc(ana, `posts/${index}`), { index });
    await batch.commit();
    expect((await getCountFromServer(collection(bo, 'posts'))).data().count).toBe(450);

    const failing = writeBatch(ana).delete(doc(ana, 'posts/1')).update(doc(ana, 'posts/missing'), { index: 1 });
    await expect(failing.commit()).rejects.toMatchObject({ code: 'not-found' });
    expect(fieldsOf('posts/1')).toEqual({ index: 1 });
  });

  test.each([
    ['larger than a document may be', { text: 'x'.repeat(2 * 1024 * 1024) }],
    ['nested too deeply', JSON.parse(`${'{"a":'.repeat(30)}1${'}'.repeat(30)}`)],
  ])('%s are refused, and the next write is made', async (_, fields) => {
    const refused = setDoc(doc(ana, 'posts/a'), fields);
    const next = setDoc(doc(ana, 'posts/b'), { title: 'small' });
    await expect(refused).rejects.toMatchObject({ code: 'invalid-argument' });
    await next;
    expect([fieldsOf('posts/a'), fieldsOf('posts/b')]).toEqual([undefined, { title: 'small' }]);
  });
});

describe('queries', () => {
  const ids = Array.from({ length: 12 }, (_, index) => `p${String(index).padStart(2, '0')}`);
  const numbers = (...wanted: number[]) => wanted.map((index) => ids[index]);

  beforeEach(async () => {
    const batch = writeBatch(ana);
    for (const [index, id] of ids.entries()) {
      batch.set(doc(ana, 'posts', id), {
        index,
        kind: index % 3 === 0 ? 'clip' : 'text',
        author: doc(ana, 'users', `u${index % 4}`),
        tags: [`t${index % 2}`, `t${index % 5}`],
        stats: { likes: index % 6 },
        note: index < 2 ? null : 'some',
      });
    }
    await batch.commit();
  });

  const users = (count: number) => Array.from({ length: count }, (_, index) => doc(bo, 'users', `u${index + 3}`));
  const build = (filter: QueryCompositeFilterConstraint) => query(collection(bo, 'posts'), filter);
  const all = () => collection(bo, 'posts');

  test.each<[string, () => Query, (string | undefined)[]]>([
    ['equality', () => query(all(), where('kind', '==', 'clip')), numbers(0, 3, 6, 9)],
    ['a reference', () => query(all(), where('author', '==', doc(bo, 'users/u1'))), numbers(1, 5, 9)],
    ['30 references', () => query(all(), where('author', 'in', users(30))), numbers(3, 7, 11)],
    ['one of several texts', () => query(all(), where('kind', 'in', ['clip', 'song'])), numbers(0, 3, 6, 9)],
    ['a list entry', () => query(all(), where('tags', 'array-contains', 't4')), numbers(4, 9)],
    ['null', () => query(all(), where('note', '==', null)), numbers(0, 1)],
    ['ids', () => query(all(), where(documentId(), 'in', ['p02', 'p07', 'none'])), numbers(2, 7)],
    [
      'several together, in a nested field',
      () => query(all(), where('kind', '==', 'text'), where('stats.likes', '>=', 2), where('stats.likes', '<', 5)),
      numbers(2, 8, 4, 10),
    ],
    [
      'alternatives',
      () => build(or(where('index', '==', 0), and(where('kind', '==', 'clip'), where('index', '>', 5)))),
      numbers(0, 6, 9),
    ],
    ['two orders', () => query(all(), orderBy('stats.likes', 'desc'), orderBy('index'), limit(3)), numbers(5, 11, 4)],
    ['the last ones', () => query(all(), orderBy('index'), limitToLast(2)), numbers(10, 11)],
    ['cursors by value', () => query(all(), orderBy('index'), startAfter(3), endAt(5)), numbers(4, 5)],
    ['the other cursors', () => query(all(), orderBy('index', 'desc'), startAt(5), endBefore(3)), numbers(5, 4)],
  ])('by %s', async (_, build, expected) => {
    const snapshot = await getDocsFromServer(build());
    expect(snapshot.docs.map((found) => found.id)).toEqual(expected);
    // The client drops what does not match before anybody sees it. The count is the server's own.
    expect((await getCountFromServer(build())).data().count).toBe(expected.length);
  });

  test('go on after the last document of a page', async () => {
    const pages: string[][] = [];
    const byLikes = query(all(), orderBy('stats.likes'), limit(5));
    for (let page = await getDocsFromServer(byLikes); !page.empty; ) {
      pages.push(page.docs.map((found) => found.id));
      page = await getDocsFromServer(query(byLikes, startAfter(page.docs.at(-1))));
    }
    expect(pages).toEqual([numbers(0, 6, 1, 7, 2), numbers(8, 3, 9, 4, 10), numbers(5, 11)]);
  });
});

describe('transactions', () => {
  test('run again when somebody else was faster', async () => {
    store({ 'posts/a': { likes: 1 } });
    const post = doc(ana, 'posts/a');
    const fresh = doc(ana, 'posts/b');
    let runs = 0;
    await runTransaction(ana, async (transaction) => {
      runs += 1;
      const likes = (await transaction.get(post)).data()?.likes;
      const exists = (await transaction.get(fresh)).exists();
      if (runs === 1) store({ 'posts/a': { likes: 10 } });
      if (runs === 2) store({ 'posts/b': {} });
      transaction.update(post, { likes: likes + 1 }).set(fresh, { exists });
    });
    expect([runs, fieldsOf('posts/a'), fieldsOf('posts/b')]).toEqual([3, { likes: 11 }, { exists: true }]);
  });

  test('go through while others write what is there already', async () => {
    store({ 'posts/a': { likes: 1 } });
    let runs = 0;
    await runTransaction(ana, async (transaction) => {
      runs += 1;
      await transaction.get(doc(ana, 'posts/a'));
      await setDoc(doc(bo, 'posts/a'), { likes: 1 });
      transaction.update(doc(ana, 'posts/a'), { likes: 2 });
    });
    expect([runs, fieldsOf('posts/a')]).toEqual([1, { likes: 2 }]);
  });

  test('are refused like other reads and writes', async () => {
    store({ 'posts/bo': { owner: 'bo' } });
    const post = doc(ana, 'posts/bo');
    const reading = runTransaction(ana, (transaction) => transaction.get(post));
    await expect(reading).rejects.toMatchObject({ code: 'permission-denied' });
    const writing = runTransaction(ana, async (transaction) => transaction.delete(post));
    await expect(writing).rejects.toMatchObject({ code: 'permission-denied' });
  });
});

/** What a listener was told, each time in short: the records' texts and whether they were from the cache or pending. */
function watch(target: Query | DocumentReference): string[] {
  const told: string[] = [];
  const note = (documents: DocumentSnapshot[], { fromCache, hasPendingWrites }: DocumentSnapshot['metadata']) => {
    const texts = documents.map((document) => document.data()?.text ?? 'nothing').join(' ');
    told.push(`${texts}${fromCache ? ' (cache)' : ''}${hasPendingWrites ? ' (pending)' : ''}`);
  };
  const options = { includeMetadataChanges: true };
  const fail = ({ code }: { code: string }) => told.push(code);
  const stop =
    target.type === 'document'
      ? onSnapshot(target, options, (snapshot) => note([snapshot], snapshot.metadata), fail)
      : onSnapshot(target, options, (snapshot) => note(snapshot.docs, snapshot.metadata), fail);
  onTestFinished(stop);
  return told;
}

const last = (told: string[] | undefined) => told?.at(-1);

describe('listeners', () => {
  test.each([
    ['a stream', {}],
    ['one answer per request', { experimentalForceLongPolling: true }],
  ])('tell the changes of others through %s', async (_, settings) => {
    const [writer, reader] = [connect('ana', settings), connect('bo', settings)];
    const own = watch(doc(writer, 'posts/a'));
    const others = watch(doc(reader, 'posts/a'));
    await eventually(() => expect([own, others]).toEqual([['nothing'], ['nothing']]));
    await setDoc(doc(writer, 'posts/a'), { text: 'olé 💃' });
    await eventually(() => expect(others).toEqual(['nothing', 'olé 💃']));
    await deleteDoc(doc(reader, 'posts/a'));
    await eventually(() => expect(own).toEqual(['nothing', 'olé 💃 (pending)', 'olé 💃', 'nothing']));
  });

  test('tell what enters and leaves a list, without doubting what they wrote themselves', async () => {
    store({ 'posts/a': { text: 'a', rank: 1 }, 'posts/b': { text: 'b', rank: 2 }, 'posts/c': { text: 'c', rank: 3 } });
    const first = watch(query(collection(ana, 'posts'), where('rank', '>', 0), orderBy('rank'), limit(2)));
    await eventually(() => expect(first).toEqual(['a b']));
    await updateDoc(doc(bo, 'posts/a'), { rank: 0 });
    await eventually(() => expect(first.at(-1)).toBe('b c'));
    await deleteDoc(doc(bo, 'posts/b'));
    await eventually(() => expect(first.at(-1)).toBe('c'));
    first.length = 0;
    await setDoc(doc(ana, 'posts/d'), { text: 'd', rank: 4 });
    await eventually(() => expect(first).toEqual(['c d (pending)', 'c d']));
  });

  test('see a write that changes nothing settled', async () => {
    store({ 'posts/a': { text: 'a' } });
    const [present, missing] = [doc(ana, 'posts/a'), doc(ana, 'posts/none')].map(watch);
    await eventually(() => expect([present, missing]).toEqual([['a'], ['nothing']]));
    await setDoc(doc(ana, 'posts/a'), { text: 'a' });
    await deleteDoc(doc(ana, 'posts/none'));
    await eventually(() => expect([present, missing]).toEqual([['a', 'a (pending)', 'a'], ['nothing']]));
  });

  test('end when the caller may not read, and leave his other ones alone', async () => {
    store({ 'posts/ana': { text: 'mine', owner: 'ana' }, 'posts/bo': { text: 'his', owner: 'bo' } });
    const [mine, his, list] = [doc(ana, 'posts/ana'), doc(ana, 'posts/bo'), collection(ana, 'posts')].map(watch);
    await eventually(() => expect([mine, his, list].map(last)).toEqual(['mine', 'permission-denied', 'mine']));
    store({ 'posts/ana': { text: 'given away', owner: 'bo' }, 'posts/new': { text: 'for all' } });
    await eventually(() => expect([mine, list].map(last)).toEqual(['permission-denied', 'for all']));
  });

  test('get large lists whole', async () => {
    const text = 'ñ💃'.repeat(10_000);
    store(Object.fromEntries(Array.from({ length: 40 }, (_, index) => [`posts/${index}`, { text, index }])));
    const { docs } = await getDocsFromServer(query(collection(ana, 'posts'), orderBy('index')));
    expect(docs.map((found) => found.data())).toEqual(docs.map((_, index) => ({ text, index })));
    expect(docs).toHaveLength(40);
  });
});

test('a refused write is undone, and the ones after it count once', async () => {
  store({ 'posts/a': { text: 'a', likes: 0 } });
  const told = watch(doc(ana, 'posts/a'));
  await eventually(() => expect(told).toEqual(['a']));
  const refused = updateDoc(doc(ana, 'posts/a'), { text: 'b', owner: 'bo' });
  const counted = [1, 2, 3].map(() => updateDoc(doc(ana, 'posts/a'), { likes: increment(1) }));
  await expect(refused).rejects.toMatchObject({ code: 'permission-denied' });
  await Promise.all(counted);
  expect(fieldsOf('posts/a')).toEqual({ text: 'a', likes: 3 });
  await eventually(() => expect(told.at(-1)).toBe('a'));
});

test('ordered faults refuse reads and writes, or lose the answer to a write that was made', async () => {
  store({ 'posts/a': { text: 'a' } });
  server.faults.order('firestore/read', { status: 'PERMISSION_DENIED' });
  await expect(getDoc(doc(ana, 'posts/a'))).rejects.toMatchObject({ code: 'permission-denied' });
  server.faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  await expect(setDoc(doc(ana, 'posts/a'), { text: 'b' })).rejects.toMatchObject({ code: 'permission-denied' });
  expect(fieldsOf('posts/a')).toEqual({ text: 'a' });
  server.faults.order('firestore/write', { status: 'PERMISSION_DENIED', after: true });
  await expect(setDoc(doc(ana, 'posts/a'), { text: 'c' })).rejects.toMatchObject({ code: 'permission-denied' });
  expect(fieldsOf('posts/a')).toEqual({ text: 'c' });
});
