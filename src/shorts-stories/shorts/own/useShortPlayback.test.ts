// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { useShortPlayback } from './useShortPlayback';

vi.mock('@/video-detail/engagement/useVideoAnalytics', () => ({
  useVideoAnalytics: () => ({ registerView: async () => {} }),
}));

test('a trimmed short never goes back before its trim window', async () => {
  const record = { id: 'a', trimStart: 2000, trimEnd: 8000 };
  const page = renderHook(useShortPlayback, record, true as boolean, true);
  const seekTo = vi.fn();
  Object.assign(page.current.clipProps.ref ?? {}, { current: { seekTo } });

  page.current.clipProps.onLoad?.({ duration: 10, width: 0, height: 0 });
  await expect.poll(() => page.current.duration).toBe(6000);
  page.current.clipProps.onProgress?.(7.9);
  page.rerender(record, false, true);

  // Once to loop, and once to wait for its next turn.
  expect(seekTo.mock.calls).toEqual([[2], [2]]);
});

test.each([0, -9e15])('a short lasts as long as its record says if its file tells %d s', async (duration) => {
  const page = renderHook(useShortPlayback, { id: 'a', trimStart: 0, trimEnd: 0, duration: 40 }, true, true);
  page.current.clipProps.onLoad?.({ duration, width: 0, height: 0 });
  await expect.poll(() => page.current.duration).toBe(40_000);
});
