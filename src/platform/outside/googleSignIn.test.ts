import { Platform } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { googleClientIds } from '../buildSettings';
import { requestGoogleIdToken } from './googleSignIn.ts';

/** Like Android's: opens its chooser only while it remembers no account. */
const google = vi.hoisted(() => {
  const chosen: string[] = [];
  let remembered: string | undefined;
  const GoogleSignin = {
    configure: vi.fn(),
    hasPlayServices: async () => true,
    async signOut() {
      remembered = undefined;
    },
    async signIn() {
      remembered ??= chosen.shift();
      return { type: 'success', data: { idToken: remembered } };
    },
  };
  return { chosen, GoogleSignin };
});
vi.mock('react-native', () => ({ Platform: { OS: 'android' }, TurboModuleRegistry: { get: () => ({}) } }));
vi.mock('@react-native-google-signin/google-signin', () => google);

beforeEach(() => {
  Object.assign(googleClientIds, { web: 'web-id', ios: 'ios-id' });
});

test('the account is chosen anew at each sign-in', async () => {
  google.chosen.push('ana', 'bo');
  expect([await requestGoogleIdToken(), await requestGoogleIdToken()]).toEqual(['ana', 'bo']);
});

test.each([
  ['ios', 'ios'],
  ['android', 'web'],
] as const)('on %s a build without its client id never reaches the library', async (system, missing) => {
  Platform.OS = system;
  googleClientIds[missing] = '';
  google.GoogleSignin.configure.mockClear();
  await expect(requestGoogleIdToken()).rejects.toThrow('auth/operation-not-allowed');
  expect(google.GoogleSignin.configure).not.toHaveBeenCalled();
});
