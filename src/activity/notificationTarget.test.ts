import { expect, test } from 'vitest';
import { notificationTarget } from './notificationTarget';

const video = { pathname: '/video/videoDetailV2', params: { id: 'v1', source: 'korvex' } };
const post = { pathname: '/post/[id]', params: { id: 'p1' } };
const tabs = { pathname: '/(tabs)', params: {} };
const longest = 'x'.repeat(180);

test.each([
  [{ type: 'moderation' }, { pathname: '/menu/admin', params: { section: 'reports' } }],
  [{ type: 'moderation', recipientId: 'beto' }, null],
  [
    { type: 'follow', senderId: 'beto' },
    { pathname: '/user/[uid]', params: { uid: 'beto' } },
  ],
  [{ type: 'follow', senderId: 'a/b', postId: 'p1' }, post],
  [
    { type: 'message', chatId: 'c1' },
    { pathname: '/menu/chat', params: { chatId: 'c1' } },
  ],
  [
    { type: 'message', chatId: 'c1', support: true },
    { pathname: '/menu/chat', params: { chatId: 'c1', support: 'true' } },
  ],
  [{ type: 'comment', videoId: 'v1', postId: 'p1' }, video],
  [{ type: 'like', postId: 'v1', targetType: 'video' }, video],
  [{ type: 'like', videoId: 'not valid', postId: 'p1', targetType: 'video' }, post],
  [
    { type: 'reply', postId: longest },
    { pathname: '/post/[id]', params: { id: longest } },
  ],
  [{ type: 'reply', postId: `${longest}x` }, null],
  [{ type: 'reply', postId: 7 }, null],
  [{ type: 'welcome' }, tabs],
  [{ type: 'discovery', videoId: 'v1' }, video],
  [{ type: 'story', postId: 'p1' }, null],
  [{}, null],
])('%j opens %j', (data, route) => {
  expect(notificationTarget(data, 'ana')).toEqual(route);
});

test('nothing opens for somebody who is signed out', () => {
  expect(notificationTarget({ type: 'welcome' }, null)).toBeNull();
});
