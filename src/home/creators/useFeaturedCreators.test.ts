// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { useFeaturedCreators } from './useFeaturedCreators';

// Ana has three followers and Dani two, more than the others, so both would lead the list if they
// were not left out: Ana is the user, and Dani has no username.
test('the most followed come first, without the user and without unfinished sign-ups', async () => {
  await enter('ana');
  put({
    'users/ana': { username: 'ana', followers: ['beto', 'cleo', 'dani'] },
    'users/beto': { username: 'beto' },
    'users/cleo': { username: 'cleo', followers: ['beto'] },
    'users/dani': { display_name: 'Dani', followers: ['beto', 'cleo'] },
  });

  const creators = renderHook(useFeaturedCreators);
  // Cleo has one follower and Beto has no list at all, which counts as zero.
  await eventually(() => expect(creators.current.map(({ uid }) => uid)).toEqual(['cleo', 'beto']));
});
