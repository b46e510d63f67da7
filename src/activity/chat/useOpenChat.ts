import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { readChatNotifications } from '@/services/activity/activityRecords';
import { isActiveNotificationChat, setActiveNotificationChat } from '../openChat';

/** Marks a conversation's messages read for as long as the user can see it: its page is on top and the app in front. */
export function useOpenChat(chatId: string | null): void {
  const isInFront = useAppActive();
  useFocusEffect(
    useCallback(() => {
      if (chatId === null || !isInFront) return;
      setActiveNotificationChat(chatId);
      readChatNotifications(chatId).catch(() => undefined);
      return () => {
        // The next chat may have got the focus already.
        if (isActiveNotificationChat(chatId)) setActiveNotificationChat(null);
      };
    }, [chatId, isInFront]),
  );
}
