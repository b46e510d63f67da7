// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, test } from 'vitest';
import { backend, enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { useSportsResource } from './useSportsResource';

const scoresOf = (isShown: boolean, intervalMs = 50) =>
  useSportsResource({ action: 'scores' }, { isShown, intervalMs });

test('a return asks again only once the last answer is older than the interval', async () => {
  await enter('bo');
  const calls = () => backend.project.calls.named('sportsScores').length;
  const scores = renderHook(scoresOf, true, 60_000);
  await expect.poll(() => scores.current.loading).toBe(false);
  scores.rerender(false, 60_000);
  scores.rerender(true, 60_000);
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(calls()).toBe(1);
  scores.rerender(false, 50);
  scores.rerender(true, 50);
  await expect.poll(calls).toBeGreaterThan(1);
});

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
