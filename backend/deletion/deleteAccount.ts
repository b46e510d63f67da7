import { Timestamp } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import { removeFromGroups } from '../functions/groups/storage.ts';
import type { Project } from '../project.ts';
import { removedRecords } from './removedRecords.ts';
import { repairsOf } from './repairs.ts';

type Stores = Pick<Project, 'accounts' | 'store' | 'objects' | 'renders'>;

/** `serverDeletions/{uid}` exists from the start of a deletion until all of it is done. */
const UNFINISHED = 'serverDeletions';

/** Deletes the sign-in and everything that the user has left behind. */
export function deleteAccount(project: Stores, uid: string): void {
  project.store.commit([{ kind: 'set', path: `${UNFINISHED}/${uid}`, fields: { createdAt: Timestamp.now() } }]);
  project.accounts.remove(uid);
  erase(project, uid);
}

/** At the start: completes the deletions that a failure or the end of the process cut short. */
export function finishDeletions(project: Stores): void {
  for (const uid of project.store.find({ collection: UNFINISHED }).map(({ path }) => idOf(path))) {
    project.accounts.remove(uid);
    erase(project, uid);
  }
}

/** Every step may run twice. A failure is only logged: the account is gone already, and the next start tries again. */
function erase({ store, objects, renders }: Stores, uid: string): void {
  try {
    const removed = removedRecords(store, uid);
    // One commit, so that no counter is lowered without its mark or comment going, or twice for the same one.
    store.commit([
      ...repairsOf(store, uid, removed),
      ...[...removed.keys()].map((path) => ({ kind: 'delete', path }) as const),
    ]);
    removeFromGroups(store, uid);
    renders.removeAllOf(uid);
    objects.removeAllOf(uid);
    store.commit([{ kind: 'delete', path: `${UNFINISHED}/${uid}` }]);
  } catch (error) {
    console.error(`BACKEND ERROR: the deletion of account ${uid} is unfinished.`, error);
  }
}
