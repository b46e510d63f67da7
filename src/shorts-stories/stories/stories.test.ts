import { expect, test } from 'vitest';
import { getStoryTime, storyCount, storyOf } from './story';
import { storyRings } from './strip/storyRings';

test('rings with unseen stories come first, and open the newest unseen one that staff let stand', () => {
  const stories = [
    { id: 'a2', userId: 'ana', views: ['me'] },
    { id: 'b1', userId: 'bo', views: ['me'] },
    { id: 'a1', userId: 'ana', views: { toString: 1 } },
    { id: 'm2', userId: 'me', moderation: { status: 'rejected' } },
    { id: 'm1', userId: 'me' },
  ].map(storyOf);
  const rings = storyRings(stories, { uid: 'me', following: ['cy', 'bo', 'ana'], suggested: ['bo', 'di'] });
  expect(rings.map(({ userId, story, unseen }) => [userId, story?.id, unseen])).toEqual([
    ['me', 'm1', false],
    ['ana', 'a1', true],
    ['bo', 'b1', false],
    ['cy', undefined, false],
    ['di', undefined, false],
  ]);
});

test.each([
  [-5, 'Ahora'],
  [61, 'Hace 1 h'],
  [25 * 60, 'Hace 1 día'],
])('a story of %d minutes reads %s', (minutes, text) => {
  const now = Date.now();
  expect(getStoryTime(now - minutes * 60_000, now)).toBe(text);
});

test('counts', () => expect([999, 1000, 2_500_000].map(storyCount)).toEqual(['999', '1.0K', '2.5M']));
