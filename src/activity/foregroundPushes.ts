import type { PushData } from '@/platform/outside/pushes';
import { auth } from '@/shell/backend/firebase';
import { isMessageOfOpenChat } from './openChat';

/** A push that arrives while the app is in front shows if it is for the user, and not about the chat on screen. */
export function shouldPresentNotification(data: PushData): boolean {
  const uid = auth.currentUser?.uid;
  return uid !== undefined && data.recipientId === uid && !isMessageOfOpenChat(data);
}
