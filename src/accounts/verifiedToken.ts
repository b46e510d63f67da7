import { onIdTokenChanged, type User } from 'firebase/auth';
import { logFailure } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';

/**
 * Fetches a new token when the account turns verified. `reload()` updates only the user object, and
 * hosted rules read the token, which would say "unverified" for up to an hour. Returns a stop function.
 */
export function keepTokenVerified(): () => void {
  // A new token calls the listener again, so refresh once per user object or it could loop.
  const refreshed = new WeakSet<User>();

  async function refresh(user: User): Promise<void> {
    try {
      const { claims } = await user.getIdTokenResult();
      if (claims.email_verified !== true) await user.getIdToken(true);
    } catch (error) {
      // The next reload, at the latest on a return to the foreground, tries again.
      refreshed.delete(user);
      logFailure('VERIFIED TOKEN REFRESH', error);
    }
  }

  return onIdTokenChanged(auth, (user) => {
    if (!user?.emailVerified || refreshed.has(user)) return;
    refreshed.add(user);
    void refresh(user);
  });
}
