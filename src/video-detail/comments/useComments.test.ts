// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, onTestFinished, test, vi } from 'vitest';
import { enter } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { useCommentsAhead } from './useComments';

const page = vi.hoisted(() => ({ isFocused: true, listeners: 0 }));

vi.mock('expo-router', () => ({ useIsFocused: () => page.isFocused }));
vi.mock('@/services/data/watch', () => ({
  watchQuery() {
    page.listeners += 1;
    return () => {
      page.listeners -= 1;
    };
  },
}));

test('a covered video page does not listen to its comments', async () => {
  await enter('ana');
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const hook = renderHook(useCommentsAhead, 'v');
  await vi.advanceTimersByTimeAsync(5000);
  const counts = [true, false, true].map((isFocused) => {
    page.isFocused = isFocused;
    hook.rerender('v');
    return page.listeners;
  });
  expect(counts).toEqual([1, 0, 1]);
});
