import { onAuthStateChanged } from 'firebase/auth';
import { onSnapshot } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { FieldsIn } from '@/records/kinds';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';
import { recordAt } from '../data/records';
import { requireSameUser } from '../session';
import { readRememberedSafety, rememberSafety } from './safetyMemory';
import { type Membership, NO_LISTS, readList, type SafetyState, withMembership } from './safetyState';

interface PendingEdit extends Membership {
  /** Settles with its request, and never fails. */
  done: Promise<void>;
}

export const safetyPreferences = new Store<SafetyState>({ uid: null, ready: true, ...NO_LISTS });
/** The lists as they are stored. Pending edits override them until their requests end. */
let storedLists = NO_LISTS;
const pending = new Map<string, PendingEdit>();

let isStarted = false;
let stopFollowing = () => {};

/** Listens to the signed-in user's lists for as long as the app runs. */
export function startSafetyPreferences(): void {
  if (isStarted) return;
  isStarted = true;
  onAuthStateChanged(auth, (user) => {
    stopFollowing();
    stopFollowing = () => {};
    pending.clear();
    storedLists = NO_LISTS;
    publish({ uid: user?.uid ?? null, ready: !user });
    if (user) stopFollowing = follow(user.uid);
  });
}

function publish(changes: Partial<Pick<SafetyState, 'uid' | 'ready'>> = {}): void {
  safetyPreferences.update({ ...changes, ...[...pending.values()].reduce(withMembership, storedLists) });
}

/** Publishes the lists, and once they are fully known keeps a copy on the device for the next start. */
function update(changes: { ready?: boolean } = {}): void {
  publish(changes);
  const state = safetyPreferences.get();
  if (state.ready) rememberSafety(state);
}

function follow(uid: string): () => void {
  let isStopped = false;
  let hasSafety = false;
  let hasVideos = false;

  void readRememberedSafety(uid).then((cached) => {
    if (isStopped || hasSafety || cached === 'of somebody else') return;
    if (cached) storedLists = hasVideos ? { ...cached, hiddenVeskVideos: storedLists.hiddenVeskVideos } : cached;
    publish({ ready: true });
  });

  const stopSafety = followRecord(uid, 'safetyPreferences', (record) => {
    hasSafety = true;
    storedLists = {
      blockedUsers: readList(record.blockedUsers),
      hiddenYouTubeVideos: readList(record.hiddenYouTubeVideos),
      hiddenYouTubeChannels: readList(record.hiddenYouTubeChannels),
      hiddenVeskVideos: storedLists.hiddenVeskVideos,
    };
    update({ ready: true });
  });
  const stopVideos = followRecord(uid, 'videoPreferences', (record) => {
    hasVideos = true;
    storedLists = { ...storedLists, hiddenVeskVideos: readList(record.hiddenVeskVideos) };
    update();
  });

  return () => {
    isStopped = true;
    stopSafety();
    stopVideos();
  };
}

type Lists = FieldsIn<'users/safetyPreferences'>;

function followRecord(
  uid: string,
  name: 'safetyPreferences' | 'videoPreferences',
  take: (lists: Lists) => void,
): () => void {
  return onSnapshot(
    recordAt(COLLECTIONS.users, uid, name, 'main'),
    (snapshot) => {
      // The SDK first reports "missing" from its empty cache.
      if (snapshot.exists() || !snapshot.metadata.fromCache) take(snapshot.data() ?? {});
    },
    () => undefined,
  );
}

/**
 * Shows a change at once and takes it back when `send` fails. A change that is already on its way is
 * not sent again; its opposite waits until it has ended.
 */
export async function editSafetyList(change: Membership, send: () => Promise<unknown>): Promise<void> {
  const { uid } = safetyPreferences.get();
  if (!uid || auth.currentUser?.uid !== uid) throw new Error('report-login-required');
  const key = `${change.list} ${change.id}`;
  const earlier = pending.get(key);
  if (earlier?.wanted === change.wanted) return;

  const sent = (earlier?.done ?? Promise.resolve()).then(() => {
    requireSameUser(uid);
    return send();
  });
  const edit = {
    ...change,
    done: sent.then(
      () => undefined,
      () => undefined,
    ),
  };
  pending.set(key, edit);
  update();
  try {
    await sent;
    if (safetyPreferences.get().uid === uid) storedLists = withMembership(storedLists, change);
  } finally {
    // After a change of user this key may be missing or belong to the next user's edit.
    if (pending.get(key) === edit) {
      pending.delete(key);
      update();
    }
  }
}
