import { beforeEach, expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { Reference } from '../../../backend/firestore/model';
import { togglePostLike } from '../posts/postActions';

const { faults, store } = backend.project;
const notices = () => store.count({ collection: 'notifications' });

beforeEach(async () => {
  faults.clear();
  store.clear();
  put({ 'posts/p': { userRef: new Reference('users/bo'), moderation: { status: 'approved' }, likes: 5 } });
  await enter('ana');
});

test.each([undefined, true])(
  'with %s asked for, a like stays when its answer is lost and a refusal follows',
  async (asked) => {
    faults.order('firestore/write', { status: 'UNAVAILABLE', after: true });
    const stop = store.onCommit(() => {
      if (!stored('postLikes/p_ana')) return;
      stop();
      faults.order('firestore/write', { status: 'ABORTED' });
    });
    expect(await togglePostLike('p', asked)).toBe(true);
    expect(faults.isWaiting('firestore/write')).toBe(false);
    expect([stored('posts/p')?.likes, notices()]).toEqual([6, 1]);
  },
);

test('what the button said counts, not what is stored meanwhile', async () => {
  for (const [wanted, likes] of [
    [true, 6],
    [true, 6],
    [false, 5],
    [false, 5],
  ] as const) {
    expect(await togglePostLike('p', wanted)).toBe(wanted);
    expect(stored('posts/p')?.likes).toBe(likes);
  }
  expect(notices()).toBe(1);
});
