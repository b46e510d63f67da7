import { doc, runTransaction } from 'firebase/firestore';
import { beforeEach, describe, expect, test } from 'vitest';
import { auth, backend, collide, enter, put, stored } from '@/testing/localBackend';
import { type Fields, Reference } from '../../../backend/firestore/model';
import {
  hidePost,
  markPostNotInterested,
  sharePost,
  togglePostLike,
  togglePostPin,
  togglePostSave,
} from './postActions';
import { hasLikedPost, hasSavedPost } from './postMarks';

const { faults, store } = backend.project;
const POST = { userRef: new Reference('users/bo'), visibility: 'public', moderation: { status: 'approved' }, likes: 5 };

function notices(): Fields[] {
  return store.find({ collection: 'notifications' }).map(({ fields }) => fields);
}

beforeEach(async () => {
  faults.clear();
  store.clear();
  put({ 'posts/p': POST, 'posts/mine': { ...POST, userRef: new Reference('users/ana') } });
  await enter('ana');
});

describe('a like', () => {
  test('is a mark, a step of the counter and a notice; taken back, the notice stays', async () => {
    expect(await togglePostLike('p')).toBe(true);
    expect(await hasLikedPost('p')).toBe(true);
    expect(stored('posts/p')).toMatchObject({ likes: 6, moderation: POST.moderation });
    const notice = { type: 'like', senderId: 'ana', recipientId: 'bo', postId: 'p', targetType: 'post', read: false };
    expect(notices()).toEqual([{ ...notice, createdAt: expect.anything() }]);

    expect(await togglePostLike('p')).toBe(false);
    expect(await hasLikedPost('p')).toBe(false);
    expect(stored('posts/p')?.likes).toBe(5);
    expect(notices()).toHaveLength(1);
  });

  test('of the own post tells nobody', async () => {
    await togglePostLike('mine');
    expect(stored('posts/mine')?.likes).toBe(6);
    expect(notices()).toEqual([]);
  });

  test('taken back never leaves fewer than none', async () => {
    put({ 'posts/p': { ...POST, likes: 0 }, 'postLikes/p_ana': { userRef: new Reference('users/ana') } });
    expect(await togglePostLike('p')).toBe(false);
    expect(stored('posts/p')?.likes).toBe(0);
  });

  test('counts those that came in meanwhile, and tells once', async () => {
    expect(await collide(() => togglePostLike('p'), { 'posts/p': { ...POST, likes: 40 } })).toBe(true);
    expect(stored('posts/p')?.likes).toBe(41);
    expect(notices()).toHaveLength(1);
  });

  test('counts beside that of somebody else at the same time', async () => {
    const dan = await backend.signIn('dan');
    const post = doc(dan.db, 'posts/p');
    const like = runTransaction(dan.db, async (transaction) => {
      const likes = (await transaction.get(post)).get('likes') + 1;
      transaction.set(doc(dan.db, 'postLikes/p_dan'), { postRef: post, userRef: doc(dan.db, 'users/dan') });
      transaction.update(post, { likes });
    });
    await Promise.all([like, togglePostLike('p')]);
    expect(stored('posts/p')?.likes).toBe(7);
  });

  test('pressed twice at once leaves the counter in step with the marks', async () => {
    expect((await Promise.all([togglePostLike('p'), togglePostLike('p')])).sort()).toEqual([false, true]);
    expect(stored('postLikes/p_ana')).toBeUndefined();
    expect(stored('posts/p')?.likes).toBe(5);
  });

  test('is never given in the name of the next person', async () => {
    await enter('cleo');
    await enter('ana');
    faults.order('firestore/read', { delayMs: 1000 });
    const like = togglePostLike('p');
    await Promise.all([expect(like).rejects.toMatchObject({ code: 'permission-denied' }), enter('cleo')]);
    expect(stored('posts/p')).toEqual(POST);
    expect(store.find({ collection: 'postLikes' })).toEqual([]);
  });
});

test('a save is a mark and a step of its own counter', async () => {
  expect(await togglePostSave('p')).toBe(true);
  expect([await hasSavedPost('p'), await hasLikedPost('p')]).toEqual([true, false]);
  expect(stored('posts/p')).toMatchObject({ saved: 1, likes: 5 });
  expect(await togglePostSave('p')).toBe(false);
  expect(stored('posts/p')?.saved).toBe(0);
  expect(notices()).toEqual([]);
});

test('only authors pin, and pin again to unpin', async () => {
  expect([await togglePostPin('mine'), await togglePostPin('mine')]).toEqual([true, false]);
  await expect(togglePostPin('p')).rejects.toThrow('No puedes fijar esta publicación');
});

test('a like, a save and a pin stay when the answer to them is lost', async () => {
  put({ 'posts/q': POST });
  faults.order('firestore/write', { status: 'UNAVAILABLE', after: true, times: 3 });
  const done = await Promise.all([togglePostLike('p'), togglePostSave('q'), togglePostPin('mine')]);
  expect(done).toEqual([true, true, true]);
  expect([stored('posts/p'), stored('posts/q'), stored('posts/mine')]).toMatchObject([
    { likes: 6 },
    { saved: 1 },
    { pinned: true },
  ]);
  expect(notices()).toHaveLength(1);
});

test('putting a post away leaves a mark, even on one that is gone', async () => {
  await Promise.all([hidePost('p'), markPostNotInterested('gone')]);
  await hidePost('p');
  expect(stored('hiddenPosts/p_ana')?.postRef).toEqual(new Reference('posts/p'));
  expect(stored('postNotInterested/gone_ana')?.userRef).toEqual(new Reference('users/ana'));
});

test('a share is counted without a new review', async () => {
  expect(await sharePost('p')).toBe(true);
  expect(stored('posts/p')).toMatchObject({ share: 1, moderation: POST.moderation });
  expect([await sharePost(''), await sharePost('a/b')]).toEqual([false, false]);
});

test('nothing happens to posts that are missing, nor without somebody signed in', async () => {
  for (const id of ['gone', 'a/b']) await expect(togglePostLike(id)).rejects.toThrow('Publicación no encontrada');
  await auth.signOut();
  for (const act of [togglePostLike, togglePostSave, togglePostPin, hidePost]) {
    await expect(async () => act('p')).rejects.toThrow('Usuario no autenticado');
  }
  expect(stored('posts/p')).toEqual(POST);
});
