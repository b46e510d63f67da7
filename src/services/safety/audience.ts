import { collection, documentId, getDocs, query, where } from 'firebase/firestore';
import { isRecordId } from '@/records/recordId';
import { auth, db } from '@/shell/backend/firebase';
import type { ContentItem } from '../content/contentItem';
import { inParts, MOST_QUERY_VALUES } from '../data/inParts';
import { contentOwnerId } from './safetyFilter';

/**
 * Leaves out what is meant for the followers of somebody whom the signed-in person doesn't follow.
 * Lists ask for both with `moderatedQuery`, so each of them ends here; after a follow they are loaded anew.
 */
export async function filterAudience<T extends ContentItem>(items: readonly T[]): Promise<T[]> {
  const owners = new Set(items.filter(isForFollowers).map(contentOwnerId).filter(isRecordId));
  const open = await whoseFollowerIAm([...owners]);
  return items.filter((item) => !isForFollowers(item) || open.has(contentOwnerId(item)));
}

function isForFollowers({ visibility }: ContentItem): boolean {
  return String(visibility).toLowerCase() === 'followers';
}

/** Myself among them. Some ways to follow leave a record, some only an entry in the other one's list. */
async function whoseFollowerIAm(owners: readonly string[]): Promise<ReadonlySet<string>> {
  const uid = auth.currentUser?.uid;
  if (!uid) return new Set();
  const others = owners.filter((owner) => owner !== uid);
  const followed = await Promise.all(
    inParts(others, MOST_QUERY_VALUES).map(async (part) => {
      const [records, listed] = await Promise.all([
        getDocs(query(collection(db, 'follows'), where('followerId', '==', uid), where('followingId', 'in', part))),
        getDocs(
          query(collection(db, 'users'), where(documentId(), 'in', part), where('followers', 'array-contains', uid)),
        ),
      ]);
      return [...records.docs.map((record) => record.get('followingId')), ...listed.docs.map(({ id }) => id)];
    }),
  );
  return new Set([uid, ...followed.flat()]);
}
