import { expect, test } from 'vitest';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { buildHeroCarouselItems } from './heroSlides';
import { createFeaturedOpeningCycle } from './openingCycle';

const ANA_KEY = 'korvex.featured.openings.v1.user%3Aana';

function cycleOver(values: Map<string, string>) {
  return createFeaturedOpeningCycle({
    read: async (key) => values.get(key) ?? null,
    write: async (key, value) => void values.set(key, value),
  });
}

test.each([
  [undefined, 'video', '1'],
  ['1', 'second-video', '2'],
  ['2', 'ad', '3'],
  ['3', 'video', '1'],
  ['4', 'video', '1'],
  ['2.5', 'video', '1'],
])('after the stored visit %s the slot is "%s"', async (stored, slot, written) => {
  const values = new Map(stored ? [[ANA_KEY, stored]] : []);
  expect(await cycleOver(values).get('user:ana')).toBe(slot);
  expect(values.get(ANA_KEY)).toBe(written);
});

test('each owner advances once in an opening, however fast openings follow', async () => {
  const cycle = cycleOver(new Map());
  const first = [cycle.get('user:ana'), cycle.get('user:ana')];
  cycle.nextOpening();
  const second = [cycle.get('user:ana'), cycle.get('user:beto'), cycle.get('user:ana')];
  expect(await Promise.all(first)).toEqual(['video', 'video']);
  expect(await Promise.all(second)).toEqual(['second-video', 'video', 'second-video']);
});

test('a device that cannot store the visit gets the videos in their order', async () => {
  const cycle = createFeaturedOpeningCycle({ read: async () => '2', write: () => Promise.reject(new Error('full')) });
  expect(await cycle.get('guest')).toBe('video');
});

test.each([
  ['a b a c', true, 'video', 'a b c'],
  ['a b c', true, 'second-video', 'b c a'],
  ['a', true, 'second-video', 'a'],
  ['a b', true, 'ad', 'hero-ad-0 a b'],
  ['a b', false, 'ad', 'a b'],
  ['a twitch:b', true, 'ad', 'a twitch:b'],
] as const)('"%s", ads allowed: %s, slot "%s" gives "%s"', (ids, allowAd, slot, expected) => {
  const videos = ids.split(' ').map((id) => ({ id }) as HomeItem);
  expect(buildHeroCarouselItems(videos, allowAd, slot).map(({ id }) => id)).toEqual(expected.split(' '));
});
