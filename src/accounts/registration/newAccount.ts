import { createUserWithEmailAndPassword, type User } from 'firebase/auth';
import { serverFunction } from '@/services/data/serverFunction';
import { auth } from '@/shell/backend/firebase';
import { syncInvitation } from '../invitations/syncInvitation';
import { acceptLegalTerms } from '../legal/acceptLegalTerms';
import { signInSocial } from '../sign-in/signInSocial';
import { sendVerificationMail } from '../sign-in/verificationMail';
import { signOut } from '../signOut';

const sendWelcomeEmail = serverFunction('sendWelcomeEmail', { timeoutMs: 70_000 });

/** Leaves the person signed in, with an address that is still to be verified. */
export async function createAccount(email: string, password: string): Promise<User> {
  if (auth.currentUser) await signOut();
  return (await createUserWithEmailAndPassword(auth, email.trim().toLowerCase(), password)).user;
}

/** What every new account by e-mail begins with. The mail to verify the address goes out last: it shows that all is set. */
export async function beginAccount(user: User): Promise<void> {
  await acceptLegalTerms(true);
  void syncInvitation();
  await sendVerificationMail(user);
  sendWelcomeEmail({ email: user.email }).catch(() => undefined);
}

/** Null when the person left the account chooser. */
export async function createGoogleAccount(): Promise<User | null> {
  const result = await signInSocial('google', 'register');
  if (!result) return null;
  await acceptLegalTerms(true);
  void syncInvitation();
  return result.user;
}

/** Whether the mailed link has been opened by now. Who has done so signs in anew. */
export async function finishVerification(user: User): Promise<boolean> {
  await user.reload();
  if (!user.emailVerified) return false;
  await user.getIdToken(true);
  await signOut();
  return true;
}
