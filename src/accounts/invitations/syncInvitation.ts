import { errorCode } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';
import { dropInvitation, pendingInvitation } from './pendingInvitation';
import { referralAction } from './referralAction';

/** Answers after which the server will never take the code. */
const FINAL = ['invalid-argument', 'failed-precondition', 'already-exists', 'not-found'];

let running = false;
let wanted = false;

/** Hands the pending code to the server, silently. Calls during a run lead to one more run after it. */
export async function syncInvitation(): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid) return;
  if (running) {
    wanted = true;
    return;
  }
  running = true;
  await applyPending(uid).catch(() => undefined);
  running = false;
  if (!wanted) return;
  wanted = false;
  void syncInvitation();
}

async function applyPending(uid: string): Promise<void> {
  const code = await pendingInvitation();
  const drop = async () => {
    if (auth.currentUser?.uid === uid) await dropInvitation(code);
  };
  try {
    if (code) {
      await referralAction('apply', { code });
      await drop();
    }
    await referralAction('sync');
  } catch (error) {
    if (FINAL.some((ending) => errorCode(error).endsWith(ending))) await drop();
  }
}
