import { COLLECTIONS } from '@/records/collections';
import type { UserRecord } from '@/records/user';
import { withDeadline } from '@/services/data/deadline';
import { inParts, MOST_QUERY_VALUES } from '@/services/data/inParts';
import { queryOnServer } from '@/services/data/queryOnServer';

/** All at once, thousands of people would hold up whatever else the app asks for. */
const QUERIES_AT_ONCE = 10;
/** Very many people take minutes. But without any answer for this long the connection is dead. */
export const STANDSTILL_MS = 20_000;

/** Whoever has no record is left out. `onProgress` hears how many percent have arrived. */
export async function readManyUsers(
  uids: readonly string[],
  signal: AbortSignal,
  onProgress: (percent: number) => void,
): Promise<UserRecord[]> {
  const parts = inParts(uids, MOST_QUERY_VALUES);
  const people: UserRecord[][] = [];
  let next = 0;
  let arrived = 0;
  const readOn = async () => {
    while (next < parts.length && !signal.aborted) {
      const turn = next++;
      const reading = queryOnServer(COLLECTIONS.users, ['__name__', 'in', parts[turn]]);
      people[turn] = await withDeadline(reading, STANDSTILL_MS, 'deadline-exceeded');
      onProgress(Math.floor((100 * ++arrived) / parts.length));
    }
  };
  await Promise.all(Array.from({ length: QUERIES_AT_ONCE }, readOn)).finally(() => {
    // After a failure the others needn't go on.
    next = parts.length;
  });
  return people.flat();
}
