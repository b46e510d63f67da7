import { serverTimestamp } from 'firebase/firestore';
import { useCallback, useEffect, useMemo, useState } from 'react';
import type { ChatMessageRecord } from '@/records/chats';
import { COLLECTIONS } from '@/records/collections';
import { textsOf } from '@/records/fields';
import { useLive, useLiveRecord } from '@/services/data/useLive';
import { useDraft } from '@/services/drafts';
import { useRenewedPeople } from '@/services/people/usePeople';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { loadedValue } from '@/state/load';
import { hasText, isPending, watchMessages } from '../chat/chatMessage';
import { useOpenChat } from '../chat/useOpenChat';
import { NOTHING_WRITTEN, useSend } from '../chat/useSend';

const FIRST_MESSAGES = 60;

export function useDirectChat(chatId: string) {
  const uid = useUid();
  const chatPath = `${COLLECTIONS.chats}/${chatId}`;
  const chat = useLiveRecord(COLLECTIONS.chats, chatId);
  const participants = textsOf(loadedValue(chat)?.participants);
  const isMember = uid !== null && participants.includes(uid);

  const history = useHistory(isMember ? chatPath : null);
  const hasFailed = (chat.state !== 'loading' && !isMember) || history.hasFailed;
  const messages = hasFailed ? undefined : history.messages;
  useOpenChat(messages ? chatId : null);

  const draft = useDraft(`message in ${chatPath}`, NOTHING_WRITTEN);
  const sending = useSend(
    draft,
    (text) => ({
      chatPath,
      text,
      author: { senderId: uid },
      summary: { lastSenderId: uid, lastMessageAt: serverTimestamp(), updatedAt: serverTimestamp() },
    }),
    () => showAlert('No se pudo completar', 'Inténtalo nuevamente.'),
  );

  const otherUid = participants.find((participant) => participant !== uid) ?? '';
  useRenewedPeople([otherUid]);
  // The other side has deleted their account.
  const isClosed = loadedValue(chat)?.closed === true;
  useEffect(() => {
    // What was being written can't be sent any more, nor even deleted by hand.
    if (isClosed && !sending.isSending) draft.set(NOTHING_WRITTEN);
  }, [isClosed, sending.isSending, draft]);
  return { uid, draft, otherUid, messages, hasFailed, isClosed, showOlder: history.showOlder, sending };
}

/** The newest messages, live. `showOlder` doubles how far back they reach. */
function useHistory(chatPath: string | null) {
  const [{ count, shownBefore }, setReach] = useState<{ count: number; shownBefore?: ChatMessageRecord[] }>({
    count: FIRST_MESSAGES,
  });
  const live = useLive<ChatMessageRecord[]>(chatPath ? ['chatMessages', chatPath, count] : null, (deliver, fail) =>
    watchMessages(chatPath ?? '', count, deliver, fail),
  );
  // The longer query starts out empty, or with the little that the SDK has cached: the list must not shrink meanwhile.
  const delivered = loadedValue(live);
  const records = delivered && delivered.length >= (shownBefore?.length ?? 0) ? delivered : shownBefore;

  return {
    messages: useMemo(() => records?.filter(hasText), [records]),
    hasFailed: live.state === 'error' && !records,
    showOlder: useCallback(() => {
      if (!delivered || delivered.length < count) return;
      setReach({ count: delivered.length * 2, shownBefore: delivered.filter((message) => !isPending(message)) });
    }, [delivered, count]),
  };
}
