import { query } from 'firebase/firestore';
import { useMemo } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';
import { useLoad } from '@/services/data/useLoad';
import { readPeople } from '@/services/people/people';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useUid } from '@/services/session';
import { loadedValue, mapLoad } from '@/state/load';
import { conversationOf, matchesSearch } from './conversation';

const chatsOf = (uid: string) =>
  query(recordsIn(COLLECTIONS.chats), where('participants', 'array-contains', uid), orderBy('updatedAt', 'desc'));

async function peopleByUid(uids: readonly string[]) {
  const people = await readPeople(uids);
  return new Map(uids.map((uid, index) => [uid, people[index]]));
}

/** The user's direct chats that match the search, live and newest first. The two totals count all of them. */
export function useConversations(search: string) {
  const uid = useUid() ?? '';
  const chats = useLiveQuery(['conversations'], chatsOf);
  const all = useSafeLoad(
    useMemo(() => mapLoad(chats, (items) => items.map((chat) => conversationOf(chat, uid))), [chats, uid]),
  );
  const conversations = all.state === 'ready' ? all.items : [];

  // Sorted, so that a new message, which reorders the list, starts no new load.
  const others = conversations.map(({ userId }) => userId).sort();
  const people = loadedValue(useLoad(['conversationPeople', others], () => peopleByUid(others)).load);

  const load = useMemo(
    () => mapLoad(all, (items) => items.filter((item) => matchesSearch(item, people?.get(item.userId), search))),
    [all, people, search],
  );
  return { load, total: conversations.length, unread: conversations.reduce((sum, { unread }) => sum + unread, 0) };
}
