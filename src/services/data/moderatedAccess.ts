import {
  type CollectionReference,
  type DocumentReference,
  type Query,
  type QueryConstraint,
  query,
  type UpdateData,
} from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { CONTENT_KEYS, isModeratedCollection, TOP_LEVEL_CONTENT } from '@/records/moderation';
import { auth } from '@/shell/backend/firebase';
import { recordAt, where } from './records';
import { writeNow } from './writeNow';

/**
 * A query for the approved, non-private records of a collection. It includes followers-only records, so pass the
 * result through `filterAudience`. Given a query instead of a collection, it only adds the constraints.
 */
export function moderatedQuery<Fields>(
  source: CollectionReference<Fields> | Query<Fields>,
  ...constraints: QueryConstraint[]
): Query<Fields> {
  return query(source, ...('path' in source ? reviewFilters(source.path) : []), ...constraints);
}

function reviewFilters(path: string): QueryConstraint[] {
  if (!isModeratedCollection(path)) return [];
  const approved = where('moderation.status', '==', 'approved');
  return TOP_LEVEL_CONTENT.includes(path) ? [approved, where('visibility', 'in', ['public', 'followers'])] : [approved];
}

/** One author's records: for the author all of them, for others what they may see. */
export function authorContentQuery<Fields>(
  source: CollectionReference<Fields>,
  uid: string,
  ...constraints: QueryConstraint[]
): Query<Fields> {
  const byAuthor = where('userRef', '==', recordAt(COLLECTIONS.users, uid));
  return uid === auth.currentUser?.uid
    ? query(source, byAuthor, ...constraints)
    : moderatedQuery(source, byAuthor, ...constraints);
}

/** Updates a record and, when that changes what others see of it, sends it back to review. */
export async function updateModeratedDocument<Fields extends object>(
  document: DocumentReference<Fields, Fields>,
  changes: NoInfer<Fields>,
): Promise<void> {
  await writeNow((transaction) => transaction.update(document, withReview(document, changes)));
}

/** The same changes for a transaction: with the request for a review, if they need one. */
export function withReview<Fields extends object>(
  document: DocumentReference<Fields, Fields>,
  changes: NoInfer<Fields>,
): UpdateData<Fields> {
  const isNewContent = Object.keys(changes).some((name) => CONTENT_KEYS.some((key) => key === name.split('.', 1)[0]));
  const needsReview = isNewContent && isModeratedCollection(document.parent.path);
  return (needsReview ? { ...changes, moderation: { status: 'pending' } } : changes) as UpdateData<Fields>;
}
