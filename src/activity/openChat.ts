import { Store } from '@/state/Store';
import type { NotificationData } from './notificationTarget';

/** The id of the conversation that the user is looking at. The support chat goes by the user's uid. */
const openChat = new Store<string | null>(null);

export const onOpenChatChange = openChat.subscribe;

export function setActiveNotificationChat(chatId: string | null): void {
  openChat.set(chatId);
}

export function isActiveNotificationChat(chatId: unknown): boolean {
  return typeof chatId === 'string' && chatId === openChat.get();
}

export function isMessageOfOpenChat({ type, chatId }: NotificationData): boolean {
  return type === 'message' && isActiveNotificationChat(chatId);
}
