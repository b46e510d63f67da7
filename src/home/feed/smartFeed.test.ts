/*
 * Checks the ranking under a frozen clock, since both the age of a video and the random bonus
 * depend on the time. The bonus stays below 35 points, so the ranking cases use score gaps that it
 * can't close.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildSmartFeed, refreshFeedSeed } from './smartFeed';

const NOW = Date.UTC(2026, 4, 20, 12);
const HOUR = 3_600_000;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  // The seed was first set from the real clock on import. Setting it again under the fake one
  // makes its age start at zero.
  refreshFeedSeed();
});
afterEach(() => {
  vi.useRealTimers();
});

const ids = (videos: { id: string }[]) => videos.map(({ id }) => id).join(' ');

// The closest case is the first: exactly 24 hours gives 120 points and one millisecond more gives
// 80, a gap of 40.
test.each([
  ['a fresh one before an old one', { createdAt: NOW - 24 * HOUR }, { createdAt: NOW - 24 * HOUR - 1 }],
  ['one without a time last', { createdAt: NOW - 168 * HOUR }, {}],
  ['the favourite category', { category: 'Música' }, { views: 150 }],
  ['the seen one after all others', {}, { id: 'seen', createdAt: NOW, views: '20000', category: 'music' }],
  ['views beat a text that is no number', { views: '1000' }, { views: 'many' }],
])('ranks %s', (_, first, second) => {
  const videos = [
    { id: 'second', ...second },
    { id: 'first', ...first },
  ];
  const [best] = buildSmartFeed(videos, 'music', ['seen']);
  expect(best?.id).toBe('first');
});

test('a video stands there once, with its newest data, and hidden or nameless ones not at all', () => {
  const videos = [
    { id: ' a ', views: 1 },
    { id: '  ' },
    { id: 'hidden', videoHidden: true },
    { id: 'b', createdAt: NOW },
    { id: 'a', views: 2 },
  ];
  // The later "a" replaces " a " once the id is trimmed. It leads despite its lower score because
  // it is in keepIds, while the unknown "gone" is skipped.
  expect(buildSmartFeed(videos, null, [], ['gone', 'a'])).toEqual([
    { id: 'a', views: 2 },
    { id: 'b', createdAt: NOW },
  ]);
});

test('equal videos keep their order for ten minutes, unless the feed is refreshed', () => {
  const videos = ['ana', 'night-run', 'piano', 'q7', 'tower-of-light', 'x'].map((id) => ({ id }));
  const order = () => ids(buildSmartFeed(videos, null, []));
  const first = order();
  vi.advanceTimersByTime(599_999);
  expect(order()).toBe(first);
  vi.advanceTimersByTime(1);
  const next = order();
  expect(next).not.toBe(first);
  // The seed is the time itself, so without this step a refresh would set the same seed and keep
  // the order.
  vi.advanceTimersByTime(5);
  refreshFeedSeed();
  expect(order()).not.toBe(next);
});
