import { doc, increment } from 'firebase/firestore';
import { beforeEach, expect, test } from 'vitest';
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

test.each([
  ['whose answer was lost counts as stored', { status: 'UNAVAILABLE', after: true }, 'stored', 1],
  ['that did not arrive fails', { status: 'UNAVAILABLE' }, 'unavailable', 0],
])('a new record %s', async (_, fault, outcome, count) => {
  faults.order('firestore/write', fault);
  const adding = storeNewRecord('playlists', { ownerId: 'ana', name: 'Mix' });
  expect(await adding.then((id) => stored(`playlists/${id}`) && 'stored').catch(({ code }) => code)).toBe(outcome);
  expect(store.count({ collection: 'playlists' })).toBe(count);
});
