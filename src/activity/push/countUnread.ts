import { getCountFromServer, query, updateDoc, waitForPendingWrites } from 'firebase/firestore';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import type { NotificationRecord } from '@/records/notification';
import { MOST_LISTED, newestNotices } from '@/services/activity/activityList';
import { inParts, MOST_QUERY_VALUES } from '@/services/data/inParts';
import { recordAt, recordsIn, where } from '@/services/data/records';
import { watchQuery } from '@/services/data/watch';
import { isUnanswered } from '@/services/data/writeNow';
import { safetyPreferences } from '@/services/safety/safetyStore';
import { auth, db } from '@/shell/backend/firebase';
import { isMessageOfOpenChat, onOpenChatChange } from '../openChat';
import { setAppIconBadge } from './appBadge';

const MOST_UNREAD = 500;
const PAUSE_MS = 2000;

/**
 * Keeps the app's icon showing how many notices are unread. The server counts them, since loading them all costs a read
 * each. Those of the open chat are marked as read instead.
 */
export function countUnread(uid: string): () => void {
  let isStopped = false;
  let turn = 0;
  let notices: readonly NotificationRecord[] = [];
  let marking: Promise<unknown> = Promise.resolve();
  // A refused write brings its notice back: each is tried once.
  const tried = new Set<string>();

  const count = async () => {
    turn += 1;
    const mine = turn;
    // The server doesn't know yet what was just marked as read.
    await Promise.all([marking, waitForPendingWrites(db)]);
    const isOutdated = () => isStopped || mine !== turn || auth.currentUser?.uid !== uid;
    if (isOutdated()) return;
    const unread = await unreadOnServer(uid);
    if (!isOutdated()) await setAppIconBadge(unread);
  };
  const recount = () => void count().catch((error: unknown) => logFailure('BADGE COUNT', error));

  const readOpenChat = () => {
    for (const notice of notices) {
      if (notice.read !== false || !isMessageOfOpenChat(notice) || tried.has(notice.id)) continue;
      tried.add(notice.id);
      const isListed = () => notices.some(({ id }) => id === notice.id);
      marking = Promise.allSettled([marking, markAsSeen(notice.id, isListed)]);
    }
  };

  const stops = [
    // The activity tab listens to the same query, which the SDK then reads once.
    watchQuery(
      newestNotices(uid, MOST_LISTED),
      (newest) => {
        notices = newest;
        readOpenChat();
        recount();
      },
      () => undefined,
    ),
    onOpenChatChange(readOpenChat),
    safetyPreferences.subscribe(recount),
    onAppActivity((activity) => activity === 'active' && recount()),
  ];
  return () => {
    isStopped = true;
    for (const stop of stops) stop();
  };
}

/**
 * The next message may take the notice's place at any moment. The full SDK would hold up what the user sends for each write
 * that is refused for that, so it only gets those that the connection has cut off.
 */
async function markAsSeen(id: string, isListed: () => boolean): Promise<void> {
  const markByFullSdk = () => updateDoc(recordAt(COLLECTIONS.notifications, id), { read: true });
  const lite = await Promise.all([import('firebase/firestore/lite'), import('@/shell/backend/liteFirestore')]).catch(
    () => undefined,
  );
  if (!lite) {
    // Either the browser has no connection, or the server no longer has this code. Then new messages may still replace the
    // notice, so mark it only if it stays.
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    return isListed() ? markByFullSdk() : undefined;
  }
  const [{ doc, updateDoc: updateOnServer }, { liteDb }] = lite;
  try {
    await updateOnServer(doc(liteDb, COLLECTIONS.notifications, id), { read: true });
  } catch (error) {
    if (isUnanswered(error)) await markByFullSdk();
  }
}

/** Those of blocked people don't count: the inbox doesn't list them. */
async function unreadOnServer(uid: string): Promise<number> {
  const unread = query(
    recordsIn(COLLECTIONS.notifications),
    where('recipientId', '==', uid),
    where('read', '==', false),
  );
  const { blockedUsers } = safetyPreferences.get();
  const ofBlocked = inParts(blockedUsers, MOST_QUERY_VALUES).map((part) =>
    query(unread, where('senderId', 'in', part)),
  );
  const counts = await Promise.all(
    [unread, ...ofBlocked].map(async (source) => (await getCountFromServer(source)).data().count),
  );
  return Math.min(
    MOST_UNREAD,
    counts.reduce((all, hidden) => all - hidden),
  );
}
