import { expect, test } from 'vitest';
import { creatorPresentation } from './creatorPresentation';

const CHANNEL = `UC${'a'.repeat(22)}`;
const AVATAR = 'https://yt3.ggpht.com/picture';
const REVIEW = { authority: 'korvex', status: 'official-reviewed', reviewedAt: 1000 };

function present(creator: object, source = 'youtube') {
  const whole = { id: CHANNEL, avatar: AVATAR, korvexReview: REVIEW, ...creator };
  return creatorPresentation({ id: `${source}:1`, source, creator: whole });
}

test('a reviewed YouTube channel has a link, a picture and the badge', () => {
  const channelUrl = `https://www.youtube.com/channel/${CHANNEL}`;
  expect(present({})).toEqual({ channelUrl, avatar: AVATAR, reviewed: true });
});

test.each([
  ['youtube', CHANNEL.slice(0, -1)],
  ['youtube', `${CHANNEL}a`],
  ['youtube', `${CHANNEL.slice(0, -1)}/`],
  ['twitch', CHANNEL],
])('%s channel %s has none of them', (source, id) => expect(present({ id }, source)).toEqual({ reviewed: false }));

test.each([
  'http://yt3.ggpht.com/picture',
  'https://yt3.ggpht.com:8443/picture',
  'https://name@yt3.ggpht.com/picture',
  'https://yt3.ggpht.com.example/picture',
  'no address',
])('the picture %s is not loaded', (avatar) => expect(present({ avatar }).avatar).toBeUndefined());

test.each([{ reviewedAt: 0 }, { reviewedAt: Date.now() + 60_000 }, { authority: 'other' }, { status: 'pending' }])(
  'a review with %o gives no badge',
  (change) => expect(present({ korvexReview: { ...REVIEW, ...change } }).reviewed).toBe(false),
);
