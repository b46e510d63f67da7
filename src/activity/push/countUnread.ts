import { doc, limit, query, updateDoc } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { textOf } from '@/records/fields';
import type { NotificationRecord } from '@/records/notification';
import { recordsIn, where } from '@/services/data/records';
import { watchQuery } from '@/services/data/watch';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { auth } from '@/shell/backend/firebase';
import { isMessageOfOpenChat, onOpenChatChange } from '../openChat';
import { setAppIconBadge } from './appBadge';

const MOST_UNREAD = 500;

/**
 * Keeps the app's icon showing the unread notices. Those of the open chat are marked read instead of counted, and those
 * of blocked people don't count: the inbox doesn't list them.
 */
export function countUnread(uid: string): () => void {
  const notices = recordsIn(COLLECTIONS.notifications);
  let unread: NotificationRecord[] = [];
  // A refused write brings its notice back into the query: each is tried once.
  const tried = new Set<string>();

  const count = () => {
    if (auth.currentUser?.uid !== uid) return;
    const seen = unread.filter(isMessageOfOpenChat);
    for (const { id } of seen) {
      if (!tried.has(id)) updateDoc(doc(notices, id), { read: true }).catch(() => undefined);
      tried.add(id);
    }
    const { blockedUsers } = safetyPreferences.get();
    const waiting = unread.filter(
      (notice) => !seen.includes(notice) && !blockedUsers.includes(textOf(notice.senderId)),
    );
    void setAppIconBadge(waiting.length);
  };

  const stopNotices = watchQuery(
    query(notices, where('recipientId', '==', uid), where('read', '==', false), limit(MOST_UNREAD)),
    (records) => {
      unread = records;
      count();
    },
    () => undefined,
  );
  const stopChat = onOpenChatChange(count);
  const stopBlocks = safetyPreferences.subscribe(count);
  return () => {
    stopNotices();
    stopChat();
    stopBlocks();
  };
}
