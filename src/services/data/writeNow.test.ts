import { doc, increment, type Transaction } from 'firebase/firestore';
import { beforeEach, expect, test, vi } from 'vitest';
import { backend, db, enter, put, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { storeNewRecord } from './storeNewRecord';
import { writeNow } from './writeNow';

const { faults, store } = backend.project;

beforeEach(async () => {
  faults.clear();
  store.clear();
  put({ 'posts/p': { userRef: new Reference('users/bo'), moderation: { status: 'approved' }, share: 0 } });
  await enter('ana');
});

test.each([
  ['refused because others write the same record', { status: 'ABORTED', times: 2 }, 'stored', 1],
  ['refused so each time', { status: 'ABORTED', times: 9 }, 'aborted', 0],
  ['whose answer was lost', { status: 'UNAVAILABLE', after: true }, 'unavailable', 1],
])('a write %s', async (_, fault, outcome, shares) => {
  faults.order('firestore/write', fault);
  const write = writeNow((transaction) => transaction.update(doc(db, 'posts/p'), { share: increment(1) }));
  expect(await write.then(() => 'stored').catch(({ code }) => code)).toBe(outcome);
  expect(stored('posts/p')?.share).toBe(shares);
});

/** Shares the post unless it has been shared. Gives whether it did. */
async function shareOnce(transaction: Transaction): Promise<boolean> {
  const post = doc(db, 'posts/p');
  const isFirst = (await transaction.get(post)).data()?.share === 0;
  if (isFirst) transaction.update(post, { share: increment(1) });
  return isFirst;
}

test('a repeatable write is made again after a lost answer, and gives its result', async () => {
  faults.order('firestore/write', { status: 'UNAVAILABLE', after: true });
  expect(await writeNow(shareOnce, { isRepeatable: true })).toBe(false);
  expect(stored('posts/p')?.share).toBe(1);
});

test('nothing is stored after the time limit', async () => {
  faults.order('firestore/read', { delayMs: 500 });
  const write = vi.fn(shareOnce);
  await expect(writeNow(write, { isRepeatable: true, timeoutMs: 200 })).rejects.toThrow('deadline-exceeded');
  await expect(write.mock.results[0]?.value).resolves.toBe(true);
  // The late write would be stored before this one.
  await writeNow((transaction) => transaction.update(doc(db, 'posts/p'), { share: increment(1) }));
  expect(stored('posts/p')?.share).toBe(1);
});

test.each([
  ['whose answer was lost counts as stored', { status: 'UNAVAILABLE', after: true }, 'stored', 1],
  ['that did not arrive fails', { status: 'UNAVAILABLE' }, 'unavailable', 0],
])('a new record %s', async (_, fault, outcome, count) => {
  faults.order('firestore/write', fault);
  const adding = storeNewRecord('playlists', { ownerId: 'ana', name: 'Mix' });
  expect(await adding.then((id) => stored(`playlists/${id}`) && 'stored').catch(({ code }) => code)).toBe(outcome);
  expect(store.count({ collection: 'playlists' })).toBe(count);
});
