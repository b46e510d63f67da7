import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';
import { requireSameUser } from '../session';

const TIMEOUT_MS = 20_000;

/** The app's only door to the backend's safety function. `action` says what is meant. */
export async function safetyRequest(payload: { action: string; [field: string]: unknown }): Promise<unknown> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('report-login-required');
  const answer = await callFunction('safetyAction', payload, TIMEOUT_MS);
  requireSameUser(uid);
  return answer;
}
