import { useCallback, useMemo } from 'react';
import { uidsOf } from '@/records/uids';
import type { UserRecord } from '@/records/user';
import { loadedValue } from '@/state/load';
import { useStore } from '@/state/Store';
import { withDeadline } from '../data/deadline';
import { myRecord, useMe, useMyPart } from '../people/me';
import { userStore, useUid } from '../session';
import { followUser, unfollowUser } from './follows';

/** Stores a follow or an unfollow. */
export type WriteFollow = (uid: string, wanted: boolean) => Promise<unknown>;

const WRITE_TIMEOUT_MS = 15_000;
/** How long a stored change may take to arrive in the own record. */
const ECHO_MS = 3000;

/** Changes on their way, by the other person's uid. They lie over the own record, so all buttons agree at once. */
const wishes = userStore<ReadonlyMap<string, boolean>>(new Map());

const followedIn = new WeakMap<UserRecord, ReadonlySet<string>>();

function follows(me: UserRecord | null | undefined, uid: string): boolean {
  if (!me) return false;
  const followed = followedIn.get(me) ?? new Set(uidsOf(me.following));
  followedIn.set(me, followed);
  return followed.has(uid);
}

const writeFollow: WriteFollow = (uid, wanted) => (wanted ? followUser(uid) : unfollowUser(uid));

/** Follows or unfollows. Shows at once, and is taken back when it fails. Ignored while a change for that person runs. */
export async function setFollowing(uid: string, wanted: boolean, write = writeFollow): Promise<void> {
  if (wishes.get().has(uid)) return;
  wishes.set(new Map(wishes.get()).set(uid, wanted));
  try {
    await withDeadline(write(uid, wanted), WRITE_TIMEOUT_MS, 'deadline-exceeded');
    await echoOf(uid, wanted);
  } finally {
    wishes.set(new Map([...wishes.get()].filter(([other]) => other !== uid)));
  }
}

/** A transaction ends before the listener hears of it: without this wait the button would flicker. */
function echoOf(uid: string, wanted: boolean): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      stop();
      clearTimeout(timer);
      resolve();
    };
    const check = () => follows(loadedValue(myRecord.get()), uid) === wanted && end();
    const stop = myRecord.subscribe(check);
    const timer = setTimeout(end, ECHO_MS);
    check();
  });
}

export interface Follow {
  isFollowing: boolean;
  /** False until the own record has arrived. */
  isKnown: boolean;
  isMe: boolean;
  isBusy: boolean;
  /** Pass what the button said, never "the opposite of what is stored". Rejects when the write fails. */
  setFollowing: (wanted: boolean) => Promise<void>;
}

/** Whether the user follows this person, and the way to change it. `write` replaces the usual way to store it. */
export function useFollow(uid: string, write?: WriteFollow): Follow {
  const isStored = useMyPart((me) => me && follows(me, uid));
  const wish = useStore(wishes, (all) => all.get(uid));
  return {
    isFollowing: wish ?? isStored ?? false,
    isKnown: isStored !== undefined,
    isMe: useUid() === uid,
    isBusy: wish !== undefined,
    setFollowing: useCallback((wanted) => setFollowing(uid, wanted, write), [uid, write]),
  };
}

/** Everybody whom the user follows, as it is stored. Undefined until the own record has arrived. */
export function useMyFollowing(): readonly string[] | undefined {
  const me = useMe();
  // As one text, so that other changes of the record don't give a new array.
  const joined = me.state === 'ready' ? uidsOf(me.value?.following).join(' ') : undefined;
  return useMemo(() => joined?.split(' ').filter(Boolean), [joined]);
}
