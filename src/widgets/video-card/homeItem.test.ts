/*
 * Pins down what cards show for awkward records: the source label, the length and the choice of
 * picture.
 */
import { expect, test } from 'vitest';
import { homeDuration, homeSourceLabel, homeThumbnail } from './homeItem';

// The last row shows that an own video stays "Korvex" even with a `source` and a `sourceLabel`.
test.each([
  [{ id: 'twitch:1' }, 'Twitch'],
  [{ id: '1', type: 'music', source: 'apple-music' }, 'Apple Music'],
  [{ id: 'youtube:1', sourceLabel: 'A channel' }, 'A channel'],
  [{ id: 'abc', source: 'youtube', sourceLabel: 'Another site' }, 'Korvex'],
])('%j is from %s', (item, label) => expect(homeSourceLabel(item)).toBe(label));

// Fractions are cut, not rounded; 3725 is 3600 + 2 * 60 + 5.
test.each([
  [59.9, '0:59'],
  [3599, '59:59'],
  [3725, '1:02:05'],
  [0, ''],
  [-4, ''],
  ['soon', ''],
])('a length of %j reads "%s"', (seconds, text) => expect(homeDuration(seconds)).toBe(text));

test('a picture is one that can be shown', () => {
  expect(homeThumbnail({ thumbnail: 'gs://waiting', cover: ' https://a/b.jpg ' })).toBe('https://a/b.jpg');
  expect(homeThumbnail({ thumbnail: ' ' })).toBeUndefined();
});
