import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { setStoryLike } from './storyWrites';

test.each([
  ['whose answer is lost is given', { after: true }, 'given', ['bo', 'me']],
  ['without a connection fails, and isn’t given later', {}, 'unavailable', ['bo']],
])('a like %s', async (_, fault, outcome, likes) => {
  put({ 'stories/s': { userId: 'bo', likes: ['bo'], visibility: 'public', moderation: { status: 'approved' } } });
  await enter('me');
  backend.project.faults.order('firestore/write', { status: 'UNAVAILABLE', ...fault });
  const liking = setStoryLike('s', true);
  expect(await liking.then(() => 'given').catch(({ code }) => code)).toBe(outcome);
  expect(stored('stories/s')?.likes).toEqual(likes);
});
