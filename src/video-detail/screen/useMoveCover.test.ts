// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { beginMove } from './pendingMove';
import { useMoveCover } from './useMoveCover';

test('the notice of a video that comes late goes once the video is there', async () => {
  // Only the Date.now call in beginMove gets this value, 14,900 ms back, so about 100 of the
  // 15,000 ms remain and the real timer soon fires.
  vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() - 14_900);
  beginMove('clip');
  const cover = renderHook(useMoveCover, 'clip', false);
  expect(cover.current).toEqual({ isCovered: true, hasFailed: false });
  await expect.poll(() => cover.current).toEqual({ isCovered: false, hasFailed: true });
  cover.rerender('clip', true);
  // Such as while another quality loads.
  cover.rerender('clip', false);
  // Readiness turned 'failed' into 'gone', which losing it doesn't undo.
  expect(cover.current).toEqual({ isCovered: false, hasFailed: false });
});
