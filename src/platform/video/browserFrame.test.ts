// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { withFrame } from './browserFrame';

afterEach(() => vi.useRealTimers());

test('a video that never answers fails after a while, and is let go', async () => {
  vi.useFakeTimers();
  const create = vi.spyOn(document, 'createElement');
  const read = vi.fn();
  const failure = expect(withFrame('blob:silent', 0, read)).rejects.toThrow('deadline-exceeded');
  await vi.advanceTimersByTimeAsync(15_000);
  await failure;
  expect(read).not.toHaveBeenCalled();
  const [video] = create.mock.results.map(({ value }) => value);
  expect(video.hasAttribute('src')).toBe(false);
});
