/*
 * Pins down how loosely shaped user records become a `Person`, which of them lists may show, and
 * how ids are taken from follow lists. The tables pair a raw record with the expected result,
 * mostly to fix which field wins when several are present or malformed.
 */
import { expect, test } from 'vitest';
import { uidsOf } from '@/records/uids';
import { isListedPerson, personOf } from './userRecord';

// A field that is blank after cleaning, or not text, gives way to the next one. In the last row
// the first field holds nothing visible, and the second loses its direction mark while its line
// break becomes one space.
test.each([
  [{}, '', ''],
  [{ display_name: '  ', displayName: ' Ana ', username: 'ana' }, 'Ana', 'ana'],
  [{ name: 7, username: 'ana' }, 'ana', 'ana'],
  [{ display_name: 'Ana', username: ' ' }, 'Ana', ''],
  [{ display_name: '\u202e\n', name: 'An\u2066a\r\nB', username: 'ana' }, 'Ana B', 'ana'],
])('%j is called %j and has the username %j', (user, name, username) => {
  expect(personOf(user)).toMatchObject({ name, username });
});

test.each([
  [{ photo_url: 'gs://b/a.jpg', photoURL: 'http://a/b.jpg', avatar: ' https://a/b.jpg ' }, 'https://a/b.jpg'],
  [{ avatar: 'javascript:alert(1)' }, ''],
])('the picture is the first one that may be loaded: %j', (user, picture) => {
  expect(personOf(user).picture).toBe(picture);
});

// A usable `followersCount` goes before the list. A list counts distinct ids, so "ana" as text and
// as an object is one follower.
test.each([
  [{ followers: ['ana', 'bo', { id: 'ana' }] }, 2],
  [{ followersCount: 5, followers: ['ana'] }, 5],
  [{ followersCount: 'many', followers: 3 }, 3],
  [{ followers: -1 }, 0],
])('%j has so many followers: %i', (user, followers) => {
  expect(personOf(user).followers).toBe(followers);
});

test.each([
  [{ username: 'ana', disabled: false }, true],
  [{ display_name: 'Ana' }, false],
  [{ username: 'ana', disabled: true }, false],
  [{ username: 'ana', deleted: true }, false],
  [{ username: 'ana', status: 'banned' }, false],
])('lists of people show %j: %s', (user, isShown) => {
  expect(isListedPerson(user)).toBe(isShown);
});

test('follow lists are read in every form they were ever stored in', () => {
  // The second "ana" is a duplicate; the number, the null and the id with a space are dropped.
  const stored = [' ana ', '/users/bo', { id: 'cleo' }, { uid: 'dan' }, { path: 'users/eva' }, 'ana', 7, null, 'a b'];
  expect(uidsOf(stored)).toEqual(['ana', 'bo', 'cleo', 'dan', 'eva']);
  expect(uidsOf('ana')).toEqual([]);
});
