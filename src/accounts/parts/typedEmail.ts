import { onAuthStateChanged, type User } from 'firebase/auth';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';

/** The address on the login page. The page for a forgotten password goes on with it, and a new account sets its own. */
export const typedEmail = new Store('');

let former: User | null = null;
onAuthStateChanged(auth, (user) => {
  // Somebody without a verified address is still on the login page.
  if (former?.emailVerified) typedEmail.set('');
  former = user;
});
