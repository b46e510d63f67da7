import type { PushData } from '@/platform/outside/pushes';
import { auth } from '@/shell/backend/firebase';

/** Whether a push that arrives while the app is in front is for whoever is signed in. */
export function shouldPresentPush({ recipientId }: PushData): boolean {
  const uid = auth.currentUser?.uid;
  return uid !== undefined && recipientId === uid;
}
