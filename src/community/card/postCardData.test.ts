/*
 * Checks how stored post fields become card data, above all which media wins and which pictures
 * remain. Small builders make the posts and the expected polls, and matching is partial, so a case
 * names just the fields it is about.
 */
import { expect, test } from 'vitest';
import type { Fields } from '@/records/fields';
import { postCardData } from './postCardData';

/**
 * `fields` is spread last, so a case can replace a default.
 */
const card = (fields: Fields) => postCardData({ id: 'p', author: null, liked: false, savedByMe: false, ...fields });
const picture = 'https://a/1.jpg';
const pollWith = (...votes: unknown[]) => ({ poll: { options: votes.map((count) => ({ votes: count })) } });
const percents = (...shares: number[]) => ({ poll: { options: shares.map((percent) => ({ percent })) } });

// In the first case 1 and 2 of 3 votes round to 33 and 67. `{ toString: 1 }` can't be converted to
// text or a number without throwing, so it must count as 0.
test.each<[string, Fields, object]>([
  ['a poll comes before pictures', { type: 'image', images: [picture], ...pollWith(1, 2) }, percents(33, 67)],
  ['a poll without valid votes', pollWith(0, { toString: 1 }), percents(0, 0)],
  ['a poll without options', { poll: {} }, { poll: { options: [], votes: 0 } }],
  ['a video', { video: 'gs://v', videoThumbnail: picture }, { type: 'video', thumbnail: picture }],
  ['pictures as texts or maps', { images: [picture, { uri: picture }, 7] }, { images: [picture, picture] }],
  [
    'the first 18, less the private',
    { images: ['gs://a', ...Array(19).fill(picture)] },
    { images: Array(17).fill(picture) },
  ],
])('media: %s', (_, fields, media) => expect(card(fields).media).toMatchObject(media));

test('a post whose pictures await review shows its text alone', () => {
  expect(card({ text: ' Hola ', images: ['gs://a'], mediaUrl: 'https://a/s.mp4', shares: 4 })).toMatchObject({
    text: 'Hola',
    media: undefined,
    shares: 4,
  });
});
