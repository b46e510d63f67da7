import { onAuthStateChanged } from 'firebase/auth';
import { arrayRemove, arrayUnion, collection, doc, getDocs, updateDoc, where } from 'firebase/firestore';
import { useMemo } from 'react';
import { errorCode } from '@/platform/errorCode';
import { isRecordId } from '@/records/recordId';
import { auth, db } from '@/shell/backend/firebase';
import { Store, useStore } from '@/state/Store';
import { moderatedQuery } from '../data/moderatedAccess';

/** What one person saved. Everybody has a new one, so that a late answer never reaches the next person's. */
interface SavedList {
  readonly uid: string | null;
  stored: readonly string[];
  /** What was saved (true) or let go since then lies over the stored list. */
  readonly changes: Map<string, boolean>;
  readonly running: Map<string, Promise<void>>;
}

let list = newList(null);
export const savedVideos = new Store<readonly string[]>([]);

onAuthStateChanged(auth, (user) => openListOf(user?.uid ?? null));

function newList(uid: string | null): SavedList {
  return { uid, stored: [], changes: new Map(), running: new Map() };
}

function openListOf(uid: string | null): void {
  if (uid === list.uid) return;
  list = newList(uid);
  show(list);
  if (uid) void load(list, uid);
}

async function load(wanted: SavedList, uid: string): Promise<void> {
  try {
    const saved = moderatedQuery(collection(db, 'publicaciones'), where('savedBy', 'array-contains', uid));
    wanted.stored = (await getDocs(saved)).docs.map(({ id }) => id);
    show(wanted);
  } catch (error) {
    console.warn('SAVED VIDEOS ERROR:', errorCode(error));
  }
}

function show(changed: SavedList): void {
  if (changed !== list) return;
  const { stored, changes } = list;
  const added = [...changes.keys()].filter((id) => changes.get(id) && !stored.includes(id));
  savedVideos.set([...stored.filter((id) => changes.get(id) !== false), ...added]);
}

/** Saves the video, or lets it go. It shows at once, and goes back when it can't be stored. */
export function toggleSaved(videoId: string): Promise<void> {
  const id = videoId.trim();
  const uid = auth.currentUser?.uid;
  if (!uid || !isRecordId(id)) return Promise.reject(new Error('save-unavailable'));
  openListOf(uid);
  const { running } = list;
  const write = running.get(id) ?? store(list, uid, id).finally(() => running.delete(id));
  running.set(id, write);
  return write;
}

async function store(changed: SavedList, uid: string, id: string): Promise<void> {
  const { changes } = changed;
  const before = savedVideos.get().includes(id);
  const earlier = changes.get(id);
  changes.set(id, !before);
  show(changed);
  try {
    await updateDoc(doc(db, 'publicaciones', id), { savedBy: before ? arrayRemove(uid) : arrayUnion(uid) });
  } catch (error) {
    // The stored list may have arrived meanwhile: it knows better.
    if (earlier === undefined) changes.delete(id);
    else changes.set(id, earlier);
    show(changed);
    throw error;
  }
}

/** The own videos that the signed-in person saved from a video's page. Menus of cards save into a list of their own. */
export function useSaved() {
  const saved = useStore(savedVideos);
  return useMemo(
    () => ({ savedVideos: saved, toggleSaved, isSaved: (videoId: string) => saved.includes(videoId) }),
    [saved],
  );
}
