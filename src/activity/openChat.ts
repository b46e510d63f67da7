import type { PushData } from '@/platform/pushes';
import { auth } from '@/shell/backend/firebase';

/** The conversation on screen: its messages are neither announced nor counted. */
const openChat: string | null = null;

export function isActiveNotificationChat(chatId: unknown): boolean {
  return typeof chatId === 'string' && chatId === openChat;
}

/** Whether a push that arrives while the app is in front is for this person and worth showing. */
export function shouldPresentNotification({ recipientId, type, chatId }: PushData): boolean {
  const uid = auth.currentUser?.uid;
  return uid !== undefined && recipientId === uid && !(type === 'message' && isActiveNotificationChat(chatId));
}
