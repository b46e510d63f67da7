import {
  type Auth,
  GoogleAuthProvider,
  getAdditionalUserInfo,
  signInWithCredential,
  type UserCredential,
} from 'firebase/auth';
import { requestGoogleIdToken } from '@/platform/outside/googleSignIn';
import { auth } from '@/shell/backend/firebase';
import { withSecondSession } from '../secondSession';

export type SocialMode = 'sign-in' | 'register';

type CredentialSignIn = (handle: Auth) => Promise<UserCredential>;

class RegistrationError extends Error {
  readonly code: string;

  constructor(code: string) {
    super(code);
    this.code = code;
  }
}

/** Null when the person left the account chooser. */
export async function signInSocial(provider: string, mode: SocialMode = 'sign-in'): Promise<UserCredential | null> {
  if (provider !== 'google') throw new Error('APPLE_IOS_REQUIRED');
  const idToken = await requestGoogleIdToken();
  if (!idToken) return null;
  const credential = GoogleAuthProvider.credential(idToken);
  return authenticateSocial(mode, (handle) => signInWithCredential(handle, credential));
}

export function authenticateSocial(mode: SocialMode, signIn: CredentialSignIn): Promise<UserCredential> {
  return mode === 'sign-in' ? signIn(auth) : register(signIn);
}

/**
 * A registration must never open an account that existed before, so it signs in on a second app
 * whose session lives in memory, and moves over only an account that the backend calls new.
 */
async function register(signIn: CredentialSignIn): Promise<UserCredential> {
  const uidBefore = auth.currentUser?.uid;
  return withSecondSession(async (handle) => {
    const result = await signIn(handle);
    const info = getAdditionalUserInfo(result);
    if (!info) throw new RegistrationError('auth/registration-unconfirmed');
    if (!info.isNewUser) throw new RegistrationError('auth/email-already-in-use');
    if (auth.currentUser?.uid !== uidBefore) throw new RegistrationError('auth/session-changed');
    await auth.updateCurrentUser(result.user);
    if (auth.currentUser?.uid !== result.user.uid) throw new RegistrationError('auth/session-changed');
    return { ...result, user: auth.currentUser };
  });
}
