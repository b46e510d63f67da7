// @vitest-environment happy-dom
import { increment, serverTimestamp, type Transaction } from 'firebase/firestore';
import { beforeEach, expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { merge } from '../../../backend/firestore/commonWrites';
import { Reference } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { PATIENCE_MS } from '../../../backend/testing/patience';
import { openDraft } from '../drafts';
import { withDeadline } from './deadline';
import { recordAt } from './records';
import { storeNewRecord } from './storeNewRecord';
import { writeNow } from './writeNow';

const { faults, store } = backend.project;

beforeEach(async () => {
  faults.clear();
  store.clear();
  for (const id of ['p', 'q']) {
    put({ [`posts/${id}`]: { userRef: new Reference('users/bo'), moderation: { status: 'approved' }, comments: 0 } });
  }
  await enter('ana');
});

const newComment = (postId: string) => ({
  postRef: recordAt('posts', postId),
  userRef: recordAt('users', 'ana'),
  text: 'Hola',
  deleted: false,
  createdAt: serverTimestamp(),
});
const countOn = (postId: string) => (transaction: Transaction) =>
  transaction.update(recordAt('posts', postId), { comments: increment(1) });
const comments = () => store.find({ collection: 'postComments' }).filter(({ fields }) => fields.deleted === false);
const counts = () => [comments().length, stored('posts/p')?.comments, stored('posts/q')?.comments];

const draft = openDraft('comment', '');
const write = (...texts: string[]) => texts.forEach((text) => void draft.set(text));

/** Sends the draft, and tells of a failure after `patienceMs`. */
const send = ({ postId = 'p', patienceMs = PATIENCE_MS } = {}) =>
  draft.send((_, version) => {
    const storing = storeNewRecord('postComments', newComment(postId), countOn(postId), version);
    return withDeadline(storing, patienceMs, 'told');
  });

/** The comment arrives after its author was told of a failure. */
async function sendInVain(): Promise<void> {
  write('', 'Hola');
  faults.order('firestore/write', { delayMs: 300 });
  await expect(send({ patienceMs: 100 })).rejects.toThrow('told');
  await eventually(() => expect(counts()).toEqual([1, 1, 0]));
}

test.each([
  ['sent again', 'once', [], 'p', [1, 1, 0]],
  ['changed, changed back and sent again', 'once', ['Hola!', 'Hola '], 'p', [1, 1, 0]],
  ['written anew and sent on purpose', 'twice', ['', 'Hola'], 'p', [2, 2, 0]],
  ['sent to another post', 'on both', [], 'q', [2, 1, 1]],
])('what arrives after its failure and is %s is stored %s', async (_how, _often, typed, postId, expected) => {
  await sendInVain();
  write(...typed);
  await send({ postId });
  expect(counts()).toEqual(expected);
});

test.each([
  ['deleted', (path: string) => store.commit([{ kind: 'delete', path }])],
  ['marked as deleted', (path: string) => store.commit([merge(path, { deleted: true })])],
])('what arrived after its failure and was %s can be sent again', async (_, remove) => {
  await sendInVain();
  for (const { path } of comments()) remove(path);
  await send();
  expect(comments()).toHaveLength(1);
});

test('a first try that arrives after the second is refused', async () => {
  const id = await storeNewRecord('postComments', newComment('p'), countOn('p'));
  const late = writeNow((transaction) => {
    transaction.set(recordAt('postComments', id), newComment('p'));
    countOn('p')(transaction);
  });
  await expect(late).rejects.toMatchObject({ code: 'permission-denied' });
});
