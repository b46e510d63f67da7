import { auth } from '@/shell/backend/firebase';

/** To be asked after each wait: what one person began must never end in the name of another. */
export function requireSameUser(uid: string): void {
  if (auth.currentUser?.uid !== uid) throw new Error('session-changed');
}
