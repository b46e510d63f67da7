import { expect, test } from 'vitest';
import { formatViews, homeDuration, homeSourceLabel, homeThumbnail } from './homeItem';

test.each([
  [59.9, '0:59', '0:59'],
  [3599, '59:59', '59:59'],
  [3725, '1:02:05', '62:05'],
  [0, '', ''],
  [-5, '', ''],
  ['soon', '', ''],
  [undefined, '', ''],
])('%j seconds read %j, on cards %j', (seconds, text, onCards) =>
  expect([homeDuration(seconds), homeDuration(seconds, false)]).toEqual([text, onCards]),
);

test.each([
  [undefined, '0'],
  [999, '999'],
  [1000, '1K'],
  [1500, '1.5K'],
  [999_999, '1000K'],
  [2_000_000, '2M'],
])('%j views read %j', (count, text) => expect(formatViews(count)).toBe(text));

test.each([
  [{ id: 'twitch:1' }, 'Twitch'],
  [{ id: '1', source: 'apple-music' }, 'Apple Music'],
  [{ id: 'youtube:1', sourceLabel: 'A channel' }, 'A channel'],
  [{ id: 'abc' }, 'Korvex'],
])('%j is from %s', (item, label) => expect(homeSourceLabel(item)).toBe(label));

test('a picture is one that can be shown', () => {
  expect(homeThumbnail({ thumbnail: 'gs://waiting', cover: ' https://a/b.jpg ' })).toBe('https://a/b.jpg');
  expect(homeThumbnail({ thumbnail: ' ' })).toBeUndefined();
});
