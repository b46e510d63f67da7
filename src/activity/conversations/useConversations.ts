import { query } from 'firebase/firestore';
import { useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';
import { usePeople, useRenewedPeople } from '@/services/people/usePeople';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useUid } from '@/services/session';
import { mapLoad } from '@/state/load';
import { conversationOf, matchesSearch } from './conversation';

const chatsOf = (uid: string) =>
  query(recordsIn(COLLECTIONS.chats), where('participants', 'array-contains', uid), orderBy('updatedAt', 'desc'));

/** The user's direct chats that match the search, live and newest first. The two totals count all of them. */
export function useConversations(search: string) {
  const uid = useUid() ?? '';
  const chats = useLiveQuery(['conversations'], chatsOf);
  const all = useSafeLoad(
    useMemo(() => mapLoad(chats, (items) => items.map((chat) => conversationOf(chat, uid))), [chats, uid]),
  );
  const conversations = all.state === 'ready' ? all.items : [];
  const others = conversations.map(({ userId }) => userId);
  const { people, isReading } = usePeople(others, search.trim() !== '');
  useRenewedPeople(others);

  const load = useMemo(
    () => mapLoad(all, (items) => items.filter((item) => matchesSearch(item, people.get(item.userId), search))),
    [all, people, search],
  );
  return {
    load,
    /** A search can't say yet that it has found nothing. */
    isReading,
    total: conversations.length,
    unread: conversations.reduce((sum, { unread }) => sum + unread, 0),
  };
}
