import { setTimeout as pause } from 'node:timers/promises';
import { Timestamp } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import { removeFromGroups } from '../functions/groups/storage.ts';
import type { Project } from '../project.ts';
import { removedRecords } from './removedRecords.ts';
import { repairsOf } from './repairs.ts';

type Stores = Pick<Project, 'accounts' | 'store' | 'objects' | 'renders'>;

/** `serverDeletions/{uid}` exists from the start of a deletion until all of it is done. */
const UNFINISHED = 'serverDeletions';

/** Looking through all records takes a while, in which nobody else is served. Then others have this long. */
const PAUSE_MS = 50;

/** When the next deletion may begin. */
const turns = new WeakMap<DocumentStore, Promise<void>>();

/** Deletes the sign-in and, after the deletions before it, everything that the user has left behind. */
export async function deleteAccount(project: Stores, uid: string): Promise<void> {
  const { store, accounts } = project;
  store.commit([{ kind: 'set', path: `${UNFINISHED}/${uid}`, fields: { createdAt: Timestamp.now() } }]);
  accounts.remove(uid);
  const erased = Promise.resolve(turns.get(store)).then(() => erase(project, uid));
  turns.set(
    store,
    erased.then(() => pause(PAUSE_MS)),
  );
  await erased;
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
