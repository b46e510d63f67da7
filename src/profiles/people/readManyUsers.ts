import { collection, documentId, getDocs, query, where } from 'firebase/firestore/lite';
import { COLLECTIONS } from '@/records/collections';
import type { UserRecord } from '@/records/user';
import { inParts, MOST_QUERY_VALUES } from '@/services/data/inParts';
import { liteDb } from '@/shell/backend/liteFirestore';

/**
 * Whoever has no record is left out. By the SDK's lite edition: the full one tests each record against every open query
 * and each query against its cache, which takes seconds for a thousand people. The records are for showing: the full SDK
 * can't store their times and references.
 */
export async function readManyUsers(uids: readonly string[]): Promise<UserRecord[]> {
  const users = collection(liteDb, COLLECTIONS.users);
  const readPart = (part: string[]) => getDocs(query(users, where(documentId(), 'in', part)));
  const parts = await Promise.all(inParts(uids, MOST_QUERY_VALUES).map(readPart));
  return parts.flatMap(({ docs }) => docs.map((user) => ({ ...user.data(), id: user.id })));
}
