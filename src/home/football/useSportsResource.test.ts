// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { backend, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { useSportsResource } from './useSportsResource';

const scoresOf = (isShown: boolean) => useSportsResource({ action: 'scores' }, { isShown, intervalMs: 50 });

test('the scores before a failed poll are there at once when the list is built anew, as out of date', async () => {
  await enter('ana');
  put({ 'serverSports/all': { matches: [{ id: '1' }] } });
  const first = renderHook(scoresOf, true);
  await expect.poll(() => first.current).toMatchObject({ isStale: false, data: { matches: [{ id: '1' }] } });

  backend.project.faults.order('functions/sportsScores', { status: 'UNAVAILABLE', times: 100 });
  await expect.poll(() => first.current.isStale).toBe(true);
  first.rerender(false);
  const next = renderHook(scoresOf, false);
  expect(next.current).toMatchObject({ loading: false, isStale: true, data: { matches: [{ id: '1' }] } });
});
