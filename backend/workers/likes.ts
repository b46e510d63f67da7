import { countOf, listOf } from '../../src/records/fields.ts';
import { merge } from '../firestore/commonWrites.ts';
import { type Change, Reference } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { sameValue } from '../firestore/values.ts';

/**
 * Holds `likes` of every user equal to the likes of their videos and shorts. Likers can't count them there: the record
 * belongs to the author. Returns the function that stops it.
 */
export function keepLikes(store: DocumentStore): () => void {
  recount(
    store,
    store.find({ collection: 'users' }).map(({ path }) => path),
  );
  return store.onCommit(({ changes }) => recount(store, changes.flatMap(usersCountedIn)));
}

/** The paths of the users whose count may be wrong after the change. */
function usersCountedIn({ path, before, after }: Change): string[] {
  const collection = collectionOf(path);
  if (collection === 'users') return after && after.fields.likes !== before?.fields.likes ? [path] : [];
  if (collection !== 'publicaciones') return [];
  if (sameValue(before?.fields.likedBy ?? null, after?.fields.likedBy ?? null)) return [];
  return [before, after].flatMap((video) =>
    video?.fields.userRef instanceof Reference ? video.fields.userRef.path : [],
  );
}

function recount(store: DocumentStore, userPaths: readonly string[]): void {
  const writes = [...new Set(userPaths)].flatMap((path) => {
    const user = store.get(path);
    if (!user) return [];
    const isOwn = { field: ['userRef'], op: '==', value: new Reference(path) } as const;
    const videos = store.find({ collection: 'publicaciones', where: isOwn });
    const likes = videos.reduce((sum, { fields }) => sum + listOf(fields.likedBy).length, 0);
    return likes === countOf(user.fields.likes) ? [] : [merge(path, { likes })];
  });
  if (writes.length > 0) store.commit(writes);
}
