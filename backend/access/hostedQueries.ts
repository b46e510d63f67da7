import declared from '../../firestore.indexes.json' with { type: 'json' };
import { Refusal, type Status } from '../errors.ts';
import { alternativesOf, missingIndexes } from '../firestore/compositeIndexes.ts';
import type { Query } from '../firestore/model.ts';

/** Whoever may read these records is named in this field of them. */
const READERS: Readonly<Record<string, string>> = {
  postLikes: 'userRef',
  postSaves: 'userRef',
  postNotInterested: 'userRef',
  hiddenPosts: 'userRef',
  commentLikes: 'userRef',
  replyLikes: 'userRef',
  notifications: 'recipientId',
  notificaciones: 'receiverRef',
  chats: 'participants',
  moderationQueue: 'ownerId',
  playlists: 'ownerId',
};

/**
 * Refuses queries that only the hosted database refuses: it needs declared indexes, and its rules judge a query by its
 * filters, before they see a record. Used in tests.
 */
export function refuseAsHosted(query: Query): void {
  const [missing] = missingIndexes(query, declared.indexes);
  if (missing) {
    fail(
      'FAILED_PRECONDITION',
      `The query requires an index. Add this to firestore.indexes.json: ${JSON.stringify(missing)}`,
    );
  }
  const reader = READERS[query.collection];
  const isFiltered = alternativesOf(query.where).every((filters) => filters.some(({ field }) => field[0] === reader));
  if (reader && !isFiltered) fail('PERMISSION_DENIED', `A query of ${query.collection} must filter by "${reader}".`);
}

/** The app may hide a failed query, so the process also ends as failed. */
function fail(status: Status, message: string): never {
  console.error(message);
  process.exitCode = 1;
  throw new Refusal(status, message);
}
