/*
 * Checks the order, limit and clearing of the in-memory list of viewed videos.
 */
import { expect, test } from 'vitest';
import { enter } from '@/testing/localBackend';
import { eventually } from '../../../backend/testing/eventually';
import { markAsViewed, viewedVideos } from './viewedVideos';

test('the list holds the last fifty, newest first, of one person', async () => {
  await enter('ana');
  for (let number = 1; number <= 51; number += 1) markAsViewed(`v${number}`);
  // By now v1 has been pushed out by v51. Marking v3 again moves it to the front without
  // lengthening the list.
  markAsViewed('v3');
  markAsViewed('');
  const { viewedVideoIds, lastOpenedVideoId } = viewedVideos.get();
  expect(lastOpenedVideoId).toBe('v3');
  expect(viewedVideoIds.slice(0, 3)).toEqual(['v3', 'v51', 'v50']);
  expect(viewedVideoIds).toHaveLength(50);
  expect(viewedVideoIds).not.toContain('v1');

  await enter('bo');
  // The list is cleared by an auth listener, hence the polling.
  await eventually(() => expect(viewedVideos.get()).toEqual({ viewedVideoIds: [], lastOpenedVideoId: null }));
});
