/*
 * Checks with plain values, and no backend, how names, handles, pictures and follow lists are read
 * from loosely shaped user records.
 */
import { expect, test } from 'vitest';
import { isListedPerson, uidsOf, userHandle, userName, userPicture } from './userRecord';

// The second row passes over the blank `display_name` to the trimmed `displayName`; the third
// skips a `name` that is a number. The last keeps its name but isn't listed, because a blank
// username counts as none.
test.each([
  [undefined, '', '', false],
  [{ display_name: '  ', displayName: ' Ana ', username: 'ana' }, 'Ana', 'ana', true],
  [{ name: 7, username: 'ana' }, 'ana', 'ana', true],
  [{ display_name: 'Ana', username: ' ' }, 'Ana', '', false],
])('%j is called %j, has the handle %j and is listed: %j', (user, name, handle, listed) => {
  expect([userName(user), userHandle(user), isListedPerson(user)]).toEqual([name, handle, listed]);
});

test('the picture is the first one that may be loaded', () => {
  expect(userPicture({ photo_url: 'gs://b/a.jpg', photoURL: 'http://a/b.jpg', avatar: ' https://a/b.jpg ' })).toBe(
    'https://a/b.jpg',
  );
  expect(userPicture({ avatar: 'javascript:alert(1)' })).toBe('');
});

test('follow lists are read in every form they were ever stored in', () => {
  // The second 'ana' merges with the trimmed first. 7 and null become empty ids, which are dropped
  // like 'a b'.
  const stored = [' ana ', '/users/bo', { id: 'cleo' }, { uid: 'dan' }, { path: 'users/eva' }, 'ana', 7, null, 'a b'];
  expect(uidsOf(stored)).toEqual(['ana', 'bo', 'cleo', 'dan', 'eva']);
  expect(uidsOf('ana')).toEqual([]);
});
