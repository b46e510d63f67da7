import { deleteUser, type User } from 'firebase/auth';
import { errorCode } from '@/platform/errorCode';
import { withDeadline } from '@/services/data/deadline';
import { unlessDone } from '@/services/data/unlessDone';

const CHECK_TIMEOUT_MS = 5000;

/** Deletes the sign-in. The backend removes the user's records and uploads. */
export function deleteAccount(user: User): Promise<void> {
  return unlessDone(deleteUser(user), async (error) => {
    // Only then: a session that has ended fails like one whose account is gone.
    if (errorCode(error) !== 'auth/network-request-failed') return false;
    return withDeadline(user.reload(), CHECK_TIMEOUT_MS, 'deadline-exceeded').then(
      () => false,
      (refusal: unknown) => errorCode(refusal) === 'auth/user-token-expired',
    );
  });
}
