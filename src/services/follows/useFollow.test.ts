// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { Reference } from '../../../backend/firestore/model';
import { useFollow } from './useFollow';

test('all buttons agree at once, a failure is taken back, and entries of older forms are unfollowed', async () => {
  put({ 'users/me': { following: [new Reference('users/ana')] }, 'users/ana': { followers: ['/users/me'] } });
  await enter('me');
  const [first, second] = [renderHook(useFollow, 'ana'), renderHook(useFollow, 'ana')] as const;
  await expect.poll(() => first.current).toMatchObject({ isKnown: true, isFollowing: true });

  await first.current.setFollowing(false);
  await expect.poll(() => second.current).toMatchObject({ isFollowing: false, isBusy: false });
  expect([stored('users/me')?.following, stored('users/ana')?.followers]).toEqual([[], []]);

  backend.project.faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  const refused = first.current.setFollowing(true);
  second.rerender('ana');
  expect(second.current).toMatchObject({ isFollowing: true, isBusy: true });
  await expect(refused).rejects.toThrow();
  await expect.poll(() => second.current.isFollowing).toBe(false);
});
