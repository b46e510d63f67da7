import { onAuthStateChanged } from 'firebase/auth';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';

/** To be asked after each wait: what one person began must never end in the name of another. */
export function requireSameUser(uid: string): void {
  if (auth.currentUser?.uid !== uid) throw new Error('session-changed');
}

/** The signed-in person. The failure is a sentence that screens show. */
export function requireSignedIn(): string {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error(uiText('Usuario no autenticado'));
  return uid;
}

/** Calls back whenever somebody else is signed in than before, or nobody any more. For things kept in memory. */
export function onUserChange(listener: () => void): void {
  let last = auth.currentUser?.uid;
  onAuthStateChanged(auth, (user) => {
    if (last !== undefined && user?.uid !== last) listener();
    last = user?.uid;
  });
}
