import { useEffect, useState } from 'react';
import { loadedValue } from '@/state/load';
import { useRetryOnReconnection } from '@/state/reconnection';
import { MOST_QUERY_VALUES } from '../data/inParts';
import { useLoad } from '../data/useLoad';
import { readPeople, renewPeople } from './people';
import type { Person } from './userRecord';

type People = ReadonlyMap<string, Person>;

async function peopleByUid(uids: readonly string[]): Promise<People> {
  const people = await readPeople(uids);
  return new Map(uids.flatMap((uid, index) => (people[index] ? [[uid, people[index]]] : [])));
}

/** The people with these ids, read together once `isWanted`. Those who are known stay while others are read. */
export function usePeople(ids: readonly string[], isWanted = true): { people: People; isReading: boolean } {
  // Sorted, so that the same people in another order start no new load.
  const uids = [...new Set(ids)].sort();
  const { load, refresh } = useLoad(['people', uids], () => peopleByUid(uids), { enabled: isWanted });
  const read = loadedValue(load);
  const [known, setKnown] = useState<{ read?: People; people: People }>({ people: new Map() });
  if (read && read !== known.read) setKnown({ read, people: new Map([...known.people, ...read]) });

  const isIncomplete = read !== undefined && uids.some((uid) => uid && !known.people.has(uid));
  useRetryOnReconnection(isIncomplete, () => void refresh().catch(() => undefined));
  return { people: known.people, isReading: isWanted && load.state === 'loading' };
}

/** Reads the first thirty anew, for a page where friends notice another name or picture. The known ones show meanwhile. */
export function useRenewedPeople(uids: readonly string[]): void {
  const first = uids.slice(0, MOST_QUERY_VALUES).sort().join(' ');
  useEffect(() => void renewPeople(first.split(' ')), [first]);
}
