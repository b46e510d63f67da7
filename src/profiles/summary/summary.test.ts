import { expect, test } from 'vitest';
import { socialAddress, splitBio } from './bio';
import { formatLastSeenShort, isOnline } from './presence';
import { joinedText, websiteOf } from './profileFacts';

const NOW = Date.UTC(2025, 2, 20);

test.each([
  [-300, '1m'],
  [119, '1m'],
  [120, '2m'],
  [3600, '1h'],
  [86_400, '1d'],
  [7 * 86_400, ''],
])('seen %d seconds ago reads "%s"', (ago, label) => {
  expect(formatLastSeenShort({ lastSeen: null, last_active: { seconds: NOW / 1000 - ago } }, NOW)).toBe(label);
});

test('an unreadable time of last sight gives no label', () => {
  expect(formatLastSeenShort({ lastSeen: 'ayer' }, NOW)).toBe('');
});

test.each([
  [{ online: true, lastSeen: NOW - 59 * 60_000 }, true],
  [{ online: true, lastSeen: NOW - 60 * 60_000 }, false],
  [{ isOnline: true, last_seen: { seconds: NOW / 1000 + 300 } }, true],
  [{ online: false, lastSeen: NOW }, false],
  // The time of the last sight is on its way.
  [{ online: true, lastSeen: null }, true],
])('%j is online: %s', (user, online) => expect(isOnline(user, NOW)).toBe(online));

test('the lines of a bio after its second are links', () => {
  expect(splitBio(' Hola \n\nToco el bajo\r\nIG: @ana')).toEqual({
    text: 'Hola\nToco el bajo',
    socialLines: ['IG: @ana'],
  });
});

test.each([
  ['HTTPS://example.com/youtube', 'https://example.com/youtube'],
  ['https://paypal.example@evil.example', undefined],
  ['Instagram y YouTube: @Canal', 'https://www.youtube.com/@Canal'],
  ['YouTube @canal', undefined],
  ['IG: @canal', 'https://www.instagram.com/canal'],
  ['ig: canal', undefined],
  ['Twitter @canal', 'https://x.com/canal'],
  ['X: @../logout?now', 'https://x.com/..%2Flogout%3Fnow'],
  ['X: @\ud83d', undefined],
  ['javascript:alert(1)', undefined],
])('the line %j leads to %s', (line, address) => expect(socialAddress(line)).toBe(address));

test.each([
  ['https://WWW.Example.com', { address: 'https://www.example.com/', host: 'example.com' }],
  ['example.com', undefined],
  ['https://bank.com@example.com', undefined],
  ['http://localhost', undefined],
  ['ftp://example.com', undefined],
])('the website %s', (website, shown) => expect(websiteOf({ website })).toEqual(shown));

test.each([
  [{ created_time: NOW }, 'Mar 2025'],
  [{ createdAt: 0, created_time: NOW }, ''],
  [{ createdAt: '2999-01-01' }, ''],
])('%j joined in "%s"', (user, text) => expect(joinedText(user, 'en-US')).toBe(text));
