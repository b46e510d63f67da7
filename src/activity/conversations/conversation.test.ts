import { expect, test } from 'vitest';
import { personOf } from '@/services/people/userRecord';
import { conversationOf, formatMessageTime, matchesSearch } from './conversation';

test.each([
  [{ participants: ['me', 'bo'], lastMessage: 'Hola', unreadCount: { me: 0 }, unread: { me: 4 } }, 'bo', 'Hola', 0],
  [{ participantIds: [{ uid: 'me' }, { id: 'bo' }], lastMessageText: 'Hey', unread: { me: '4' } }, 'bo', 'Hey', 4],
  [{ participants: 'me', lastMessage: {}, unreadCount: 3 }, '', '', 0],
])('a chat is read from %j', (fields, userId, lastMessage, unread) => {
  expect(conversationOf({ id: 'c', ...fields }, 'me')).toMatchObject({ userId, lastMessage, unread });
});

test.each([
  ['', true],
  ['  RUIZ ', true],
  ['beats', true],
  ['noche', true],
  ['ruiz nia', false],
])('the search "%s" matches: %s', (search, matches) => {
  const conversation = conversationOf({ id: 'c', lastMessage: 'Esta Noche' }, 'me');
  const other = personOf({ display_name: 'Nia Ruiz', username: 'nia.beats' });
  expect(matchesSearch(conversation, other, search)).toBe(matches);
});

test.each<[number, Intl.DateTimeFormatOptions | string]>([
  [0, { hour: 'numeric', minute: '2-digit' }],
  [-1, 'Ayer'],
  [-3, { weekday: 'short' }],
  [1, { weekday: 'short' }],
  [-10, { month: 'short', day: 'numeric' }],
])('a message %d days from today shows %j', (days, form) => {
  const sent = new Date(2026, 2, 1 + days, 9, 5);
  const expected = typeof form === 'string' ? form : sent.toLocaleString('es-MX', form);
  expect(formatMessageTime(sent, new Date(2026, 2, 1, 0, 30).getTime())).toBe(expected);
});
