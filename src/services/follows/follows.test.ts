import { beforeEach, describe, expect, test } from 'vitest';
import { auth, backend, collide, enter, put, stored } from '@/testing/localBackend';
import { Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { subscribeToFollowingUser, subscribeToMyFollowing } from './followState';
import { followUser, isFollowingUser, toggleFollow, unfollowUser } from './follows';

const { faults, store } = backend.project;

function notices() {
  return store.find({ collection: 'notifications' }).map(({ fields }) => fields);
}

function lists() {
  return [stored('users/me')?.following, stored('users/ana')?.followers];
}

beforeEach(async () => {
  faults.clear();
  store.clear();
  put({ 'users/me': { username: 'me' }, 'users/ana': { username: 'ana', followers: ['bo'] } });
  await enter('me');
});

describe('a follow', () => {
  test('is a record, two entries and one notice, however often it is asked for', async () => {
    expect(await Promise.all([followUser('ana'), followUser('ana')])).toEqual([true, true]);
    expect(await followUser('ana')).toBe(true);
    expect(stored('follows/me_ana')).toEqual({
      followerId: 'me',
      followingId: 'ana',
      followerRef: new Reference('users/me'),
      followingRef: new Reference('users/ana'),
      createdAt: expect.any(Timestamp),
    });
    expect(lists()).toEqual([['ana'], ['bo', 'me']]);
    const notice = {
      recipientId: 'ana',
      senderId: 'me',
      type: 'follow',
      read: false,
      createdAt: expect.any(Timestamp),
    };
    expect(notices()).toEqual([notice]);
  });

  test('ends without a trace, and tells anew when it is made again', async () => {
    expect(await toggleFollow('ana')).toEqual({ following: true });
    expect(await toggleFollow('ana')).toEqual({ following: false });
    expect(stored('follows/me_ana')).toBeUndefined();
    expect(lists()).toEqual([[], ['bo']]);
    expect(await unfollowUser('ana')).toBe(false);
    const [first] = notices();
    await followUser('ana');
    expect(notices()).toHaveLength(1);
    expect(notices()).not.toEqual([first]);
  });

  test('that a screen only listed is known, and gets its record without a notice', async () => {
    put({ 'users/me': { following: ['ana'] } });
    expect(await isFollowingUser('ana')).toBe(true);
    await followUser('ana');
    expect(stored('follows/me_ana')).toBeDefined();
    expect(notices()).toEqual([]);
  });

  test('keeps what others changed while it ran', async () => {
    await collide(() => followUser('ana'), { 'users/ana': { followers: ['bo', 'cleo'] } });
    expect(lists()).toEqual([['ana'], ['bo', 'cleo', 'me']]);
    expect(notices()).toHaveLength(1);
  });

  test('never begins in the name of the next person', async () => {
    await enter('bo');
    await enter('me');
    faults.order('firestore/read', { delayMs: 1000 });
    await Promise.all([expect(toggleFollow('ana')).rejects.toThrow('session-changed'), enter('bo')]);
    expect(store.find({ collection: 'follows' })).toEqual([]);
  });

  test.each([
    ['', 'Usuario inválido'],
    ['a/b', 'Usuario inválido'],
    ['gone', 'El usuario no existe'],
  ])('of "%s" fails with "%s"', async (uid, failure) => {
    await expect(toggleFollow(uid)).rejects.toThrow(failure);
    await expect(unfollowUser(uid)).rejects.toThrow(failure);
    expect(stored('users/me')).toEqual({ username: 'me' });
  });

  test('needs two people who exist, one of them signed in', async () => {
    await expect(toggleFollow('me')).rejects.toThrow('No puedes seguirte a ti mismo');
    await expect(unfollowUser('me')).rejects.toThrow('No puedes dejar de seguirte');
    store.clear();
    await expect(followUser('ana')).rejects.toThrow('Tu usuario no existe');
    await auth.signOut();
    await expect(toggleFollow('ana')).rejects.toThrow('Usuario no autenticado');
    expect(await isFollowingUser('ana')).toBe(false);
  });
});

test('screens follow the list as it changes on another device', async () => {
  const states: boolean[] = [];
  const following: unknown[] = [];
  const stops = [
    subscribeToFollowingUser('ana', (isFollowing) => states.push(isFollowing)),
    subscribeToMyFollowing((list) => following.push(list)),
  ];
  await eventually(() => expect([states, following]).toEqual([[false], [[]]]));
  put({ 'users/me': { following: ['ana', { id: 'bo' }] } });
  await eventually(() =>
    expect([states, following]).toEqual([
      [false, true],
      [[], ['ana', { id: 'bo' }]],
    ]),
  );
  for (const stop of stops) stop();

  const own: unknown[] = [];
  subscribeToFollowingUser('me', (isFollowing) => own.push(isFollowing));
  await auth.signOut();
  subscribeToFollowingUser('ana', (isFollowing) => own.push(isFollowing));
  subscribeToMyFollowing((list) => own.push(list));
  expect(own).toEqual([false, false, []]);
});
