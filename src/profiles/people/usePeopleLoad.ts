import { useState } from 'react';
import type { UserRecord } from '@/records/user';
import { withDeadline } from '@/services/data/deadline';
import type { LoadKey } from '@/services/data/queryClient';
import { type LoadedList, useListLoad } from '@/services/data/usePagedLoad';
import { useLongWait } from '@/shell/feedback/useLongWait';
import { sortedByName } from './peopleLists';
import { readManyUsers, STANDSTILL_MS } from './readManyUsers';

const LONGEST_MS = 600_000;
const SLOW_MS = 3000;

export interface PeopleLoad extends LoadedList<UserRecord> {
  /** How much has arrived, such as "45 %". Missing unless it takes long. */
  arrived?: string;
}

/** The people whose uids `readUids` finds, by name. They come all at once, however many they are. */
export function usePeopleLoad(key: LoadKey, readUids: () => Promise<string[]>): PeopleLoad {
  const [percent, setPercent] = useState(0);
  const read = async (signal: AbortSignal) => {
    setPercent(0);
    const uids = await withDeadline(readUids(), STANDSTILL_MS, 'deadline-exceeded');
    return sortedByName(await readManyUsers(uids, signal, setPercent));
  };
  const people = useListLoad(key, read, { timeoutMs: LONGEST_MS });
  const isSlow = useLongWait(people.load.state === 'loading', SLOW_MS);
  return isSlow ? { ...people, arrived: `${percent} %` } : people;
}
