import { query } from 'firebase/firestore';
import { useMemo, useState } from 'react';
import { COLLECTIONS } from '@/records/collections';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';
import { useLoad } from '@/services/data/useLoad';
import { readPeople } from '@/services/people/people';
import type { Person } from '@/services/people/userRecord';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useUid } from '@/services/session';
import { loadedValue, mapLoad } from '@/state/load';
import { useRetryOnReconnection } from '@/state/reconnection';
import { conversationOf, matchesSearch } from './conversation';

type People = ReadonlyMap<string, Person>;

const chatsOf = (uid: string) =>
  query(recordsIn(COLLECTIONS.chats), where('participants', 'array-contains', uid), orderBy('updatedAt', 'desc'));

async function peopleByUid(uids: readonly string[]): Promise<People> {
  const people = await readPeople(uids);
  return new Map(uids.flatMap((uid, index) => (people[index] ? [[uid, people[index]]] : [])));
}

/** The user's direct chats that match the search, live and newest first. The two totals count all of them. */
export function useConversations(search: string) {
  const uid = useUid() ?? '';
  const chats = useLiveQuery(['conversations'], chatsOf);
  const all = useSafeLoad(
    useMemo(() => mapLoad(chats, (items) => items.map((chat) => conversationOf(chat, uid))), [chats, uid]),
  );
  const conversations = all.state === 'ready' ? all.items : [];
  const { people, isReading } = usePeopleOf(conversations, search.trim() !== '');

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

/** The people of the conversations, read once `isWanted`. Those who are known stay while others are read. */
function usePeopleOf(conversations: readonly { userId: string }[], isWanted: boolean) {
  // Sorted, so that a new message, which reorders the list, starts no new load.
  const uids = [...new Set(conversations.map(({ userId }) => userId))].sort();
  const { load, refresh } = useLoad(['conversationPeople', uids], () => peopleByUid(uids), { enabled: isWanted });
  const read = loadedValue(load);
  const [known, setKnown] = useState<{ read?: People; people: People }>({ people: new Map() });
  if (read && read !== known.read) setKnown({ read, people: new Map([...known.people, ...read]) });

  const isIncomplete = read !== undefined && uids.some((uid) => uid && !known.people.has(uid));
  useRetryOnReconnection(isIncomplete, () => void refresh().catch(() => undefined));
  return { people: known.people, isReading: isWanted && load.state === 'loading' };
}
