import { expect, test, vi } from 'vitest';
import { drawerIdentity, helpMenuIdentity, hubIdentity, isMarkedModerator } from './identity';

vi.mock('@/platform/buildSettings', () => ({ localBackendOrigin: () => null }));

const account = { displayName: 'Account', email: 'account@example.com', photoURL: 'https://a/account.jpg' };

test.each([
  [{ display_name: '', displayName: 'Ana Sol', username: 'ana' }, ['Ana Sol', 'Ana Sol', 'ana']],
  [{ display_name: { a: 1 } }, ['Account', 'Usuario', 'Account']],
  [null, ['Account', 'Account', 'Account']],
  [undefined, ['Account', 'Usuario', 'Account']],
])('the names in hub, drawer and help menu for the record %j', (record, names) => {
  const own = { record, account };
  expect([hubIdentity(own, 'User'), drawerIdentity(own), helpMenuIdentity(own)].map(({ name }) => name)).toEqual(names);
});

test('the record wins over the account, unless its value is empty or unsafe', () => {
  const record = {
    username: '@@ana',
    email: '',
    photo_url: 'gs://b/a.jpg',
    avatar: 'https://a/a.jpg',
    isVerified: true,
  };
  expect(hubIdentity({ record, account }, 'User')).toEqual({
    name: 'Account',
    username: '@ana',
    email: account.email,
    picture: 'https://a/a.jpg',
    verified: false,
  });
  expect(helpMenuIdentity({ record, account }).picture).toBe(account.photoURL);
});

test.each([
  [{ role: ' MODERADOR ' }, true],
  [{ role: 'admin' }, true],
  [{ isModerator: true }, true],
  [{ moderator: true }, true],
  [{ permissions: [{}, 'Moderation'] }, true],
  [{ role: 'administrator' }, false],
  [{ isModerator: 'true' }, false],
  [{ permissions: ['admin'] }, false],
  [{ permissions: 'moderation' }, false],
  [null, false],
])('%j marks a moderator: %s', (record, marked) => expect(isMarkedModerator(record)).toBe(marked));
