import { onAuthStateChanged } from 'firebase/auth';
import { arrayRemove, arrayUnion } from 'firebase/firestore';
import { useMemo } from 'react';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { listOf } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import type { VideoRecord } from '@/records/video';
import { auth } from '@/shell/backend/firebase';
import { onReconnection } from '@/state/reconnection';
import { Store, useStore } from '@/state/Store';
import { moderatedQuery } from '../data/moderatedAccess';
import { readOnServer } from '../data/readOnServer';
import { readDocuments, readRecord } from '../data/readRecord';
import { recordAt, recordsIn, where } from '../data/records';
import { unlessDone } from '../data/unlessDone';
import { isUnanswered, writeNow } from '../data/writeNow';
import { requireSignedIn } from '../session';

/** One user's saved videos. Each sign-in gets a new object, so a late response can't change the next user's list. */
interface SavedList {
  readonly uid: string | null;
  isAskedFor: boolean;
  stored: readonly string[];
  /** Videos saved (true) or removed (false) meanwhile. They override `stored` and what a video's record says. */
  readonly changes: Map<string, boolean>;
  readonly running: Map<string, Promise<void>>;
}

let list = newList(null);
const savedVideos = new Store<readonly string[]>([]);

onAuthStateChanged(auth, (user) => openListOf(user?.uid ?? null));

function newList(uid: string | null): SavedList {
  return { uid, isAskedFor: false, stored: [], changes: new Map(), running: new Map() };
}

function openListOf(uid: string | null): void {
  if (uid === list.uid) return;
  list = newList(uid);
  show(list);
}

/** Reads the list when something first asks for it. */
export function getSavedVideos(): readonly string[] {
  if (list.uid && !list.isAskedFor) {
    list.isAskedFor = true;
    void load(list, list.uid);
  }
  return savedVideos.get();
}

async function load(wanted: SavedList, uid: string): Promise<void> {
  try {
    const saved = moderatedQuery(recordsIn(COLLECTIONS.videos), where('savedBy', 'array-contains', uid));
    wanted.stored = (await readDocuments(saved)).map(({ id }) => id);
    show(wanted);
  } catch (error) {
    logFailure('SAVED VIDEOS', error);
    const stop = onReconnection(() => {
      stop();
      if (wanted === list) void load(wanted, uid);
    });
  }
}

function show(changed: SavedList): void {
  if (changed !== list) return;
  const { stored, changes } = list;
  const added = [...changes.keys()].filter((id) => changes.get(id) && !stored.includes(id));
  savedVideos.set([...stored.filter((id) => changes.get(id) !== false), ...added]);
}

/** A video's own record says whether it is saved, without the list. */
function isSaved(videoId: string, video?: VideoRecord): boolean {
  const { uid, changes } = list;
  return changes.get(videoId) ?? (savedVideos.get().includes(videoId) || listOf(video?.savedBy).includes(uid));
}

/**
 * Saves or unsaves a video: the opposite of `before`, which is what the pressed button showed. The change shows at once,
 * and is undone when the write fails.
 */
export function toggleSaved(videoId: string, before?: boolean): Promise<void> {
  const id = videoId.trim();
  const uid = auth.currentUser?.uid;
  if (!uid || !isRecordId(id)) return Promise.reject(new Error('save-unavailable'));
  openListOf(uid);
  const { running } = list;
  const write = running.get(id) ?? store(list, uid, id, before ?? isSaved(id)).finally(() => running.delete(id));
  running.set(id, write);
  return write;
}

async function store(changed: SavedList, uid: string, id: string, before: boolean): Promise<void> {
  const { changes } = changed;
  const earlier = changes.get(id);
  changes.set(id, !before);
  show(changed);
  try {
    const video = recordAt(COLLECTIONS.videos, id);
    const savedBy = before ? arrayRemove(uid) : arrayUnion(uid);
    // If only the answer was lost, the change is stored, and the button has to stay as it is.
    await unlessDone(
      writeNow((transaction) => transaction.update(video, { savedBy })),
      async (error) => isUnanswered(error) && listOf((await readOnServer(video))?.savedBy).includes(uid) === !before,
    );
  } catch (error) {
    // Drop the override instead of inverting it: the stored list may have arrived meanwhile.
    if (earlier === undefined) changes.delete(id);
    else changes.set(id, earlier);
    show(changed);
    throw error;
  }
}

/** Takes a video out of both lists: this one, and that of the options menu. Its `saved` counter stays as it is. */
export async function removeSaved(id: string): Promise<void> {
  const uid = requireSignedIn();
  const changed = list;
  const video = recordAt(COLLECTIONS.videos, id);
  // One that was withdrawn meanwhile can't be read. It still leaves the list.
  const isListed = listOf((await readRecord(COLLECTIONS.videos, id))?.savedBy).includes(uid);
  await writeNow((transaction) => {
    if (isListed) transaction.update(video, { savedBy: arrayRemove(uid) });
    transaction.delete(recordAt(COLLECTIONS.users, uid, 'savedVideos', id));
  });
  changed.changes.set(id, false);
  show(changed);
}

/**
 * The Korvex videos that the user saved on the video page. The options menu of a card keeps a separate list. No screen
 * needs `savedVideos` yet: the profile reads both lists itself.
 */
export function useSaved() {
  const saved = useStore(savedVideos);
  return useMemo(
    () => ({
      get savedVideos() {
        getSavedVideos();
        return saved;
      },
      toggleSaved,
      isSaved,
    }),
    [saved],
  );
}
