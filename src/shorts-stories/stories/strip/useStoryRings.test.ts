// @vitest-environment happy-dom
import '@/testing/localBackend';
import { expect, test, vi } from 'vitest';
import { writeListFollow } from '@/profiles/people/writeListFollow';
import { enter, put } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { useStoryRings } from './useStoryRings';

vi.mock('expo-router', () => ({ useIsFocused: () => true }));

test('a followed suggestion makes room for the next one', async () => {
  const others = [...'abcdefghijklm'];
  put(Object.fromEntries(['zoe', ...others].map((uid) => [`users/${uid}`, { username: uid }])));
  await enter('zoe');
  const strip = renderHook(useStoryRings, true);
  const ringsOf = (kind: string) =>
    strip.current.rings.filter((ring) => ring.kind === kind).map(({ userId }) => userId);
  await expect.poll(() => ringsOf('suggested')).toEqual(others.slice(0, 12));

  await writeListFollow('a', true);
  await expect.poll(() => ringsOf('suggested')).toEqual(others.slice(1));
  expect(ringsOf('followed')).toEqual(['a']);
});
