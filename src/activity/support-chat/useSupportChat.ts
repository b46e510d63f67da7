import { useRouter } from 'expo-router';
import { serverTimestamp, type Transaction } from 'firebase/firestore';
import { useMemo } from 'react';
import type { SupportMessageRecord } from '@/records/chats';
import { COLLECTIONS } from '@/records/collections';
import { textOf } from '@/records/fields';
import { isPromptId, SUPPORT_PROMPTS } from '@/records/supportPrompts';
import { recordAt } from '@/services/data/records';
import { useLive, useLiveRecord } from '@/services/data/useLive';
import { useLoad } from '@/services/data/useLoad';
import { writeNow } from '@/services/data/writeNow';
import { useDraft } from '@/services/drafts';
import { requireSignedIn, useUid } from '@/services/session';
import { auth } from '@/shell/backend/firebase';
import { showAlert } from '@/shell/dialogs/showAlert';
import { listIn, loadedValue } from '@/state/load';
import { hasText, watchMessages } from '../chat/chatMessage';
import { useOpenChat } from '../chat/useOpenChat';
import { NOTHING_WRITTEN, useSend } from '../chat/useSend';
import { supportActionRoute } from './supportActions';

const MOST_MESSAGES = 60;

/** Creates the user's conversation at its first opening. One that exists is left as it is. */
async function ensureSupportChat(): Promise<void> {
  const userId = requireSignedIn();
  const userEmail = auth.currentUser?.email ?? '';
  const chat = recordAt(COLLECTIONS.supportChats, userId);
  const write = async (transaction: Transaction) => {
    if ((await transaction.get(chat)).exists()) return;
    const now = serverTimestamp();
    transaction.set(chat, { userId, userEmail, isSupportChat: true, status: 'open', createdAt: now, updated: now });
  };
  await writeNow(write, { isNoted: false, isRepeatable: true });
}

export function useSupportChat() {
  const router = useRouter();
  const uid = useUid();
  const chatPath = `${COLLECTIONS.supportChats}/${uid}`;
  const opening = useLoad(['supportChat'], ensureSupportChat).load;
  const exists = opening.state === 'ready';

  const chat = loadedValue(useLiveRecord(COLLECTIONS.supportChats, exists && uid));
  const live = useLive<SupportMessageRecord[]>(exists ? ['supportMessages'] : null, (deliver, fail) =>
    watchMessages(chatPath, MOST_MESSAGES, deliver, fail),
  );
  const messages = useMemo(() => listIn(live, (records) => records.filter(hasText)), [live]);
  const isReady = messages.state === 'ready';
  const newest = isReady ? messages.items.at(-1) : undefined;
  useOpenChat(isReady ? uid : null);

  const draft = useDraft(`message in ${chatPath}`, NOTHING_WRITTEN);
  const sending = useSend(
    draft,
    (text) => ({
      chatPath,
      text,
      author: { sender: 'user', isBot: false },
      summary: { userId: uid, updated: serverTimestamp() },
    }),
    () => showAlert('No se pudo enviar', 'Tu mensaje sigue aquí. Comprueba tu conexión y vuelve a intentarlo.'),
  );

  function perform(id: string): void {
    const route = supportActionRoute(id);
    if (route) router.push(route);
    else if (isPromptId(id)) sending.send(SUPPORT_PROMPTS[id]);
  }

  return {
    uid,
    draft,
    load: opening.state === 'error' ? opening : messages,
    newest,
    /** Null until the user has asked for the team. */
    caseNumber: chat?.handoffRequested === true ? textOf(chat.caseNumber || '') : null,
    /** The assistant is silent while the team writes with the user. */
    hasAssistant: chat?.handoffRequested !== true && chat?.assistantPaused !== true,
    isReady,
    sending,
    controls: { perform, disabled: !isReady || sending.isSending },
  };
}
