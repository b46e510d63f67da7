/*
 * Keeps one pending group invitation in an observable store and mirrors it on the device, so that
 * it outlasts a restart for less than a day. Visiting a group's page sets it, consuming the same
 * id clears it, and the first hydration fills it from the device. The store changes at once, while
 * device writes follow in a queue.
 */
import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';
import { fieldsOf, numberOf } from '@/records/fields';
import { withDeadline } from '@/services/data/deadline';
import { Store } from '@/state/Store';
import { groupIdFromPath, validGroupId } from './groupLinks';

interface GroupInvite {
  ready: boolean;
  groupId: string | null;
}

const KEY = 'korvex.pendingGroupInvite.v1';
const LIFETIME = 24 * 60 * 60 * 1000;
const READ_TIMEOUT = 1500;

export const groupInvitation = new Store<GroupInvite>({ ready: false, groupId: null });
let generation = 0;
let hydrated = false;
let writes: Promise<void> = Promise.resolve();

function publish(groupId: string | null): void {
  groupInvitation.set({ ready: true, groupId });
}

function store(value: string | null): void {
  // Chaining keeps the order, so a removal can't overtake an earlier write; the catch lets later
  // writes go on after a failed one.
  writes = writes.then(() => (value === null ? removeKey(KEY) : writeKey(KEY, value))).catch(() => undefined);
}

/** Every visit to a group's page makes it the pending one; who is set up consumes it there at once. */
export function rememberGroupPath(path: string): void {
  const groupId = groupIdFromPath(path);
  if (!groupId || groupId === groupInvitation.get().groupId) return;
  generation += 1;
  publish(groupId);
  store(JSON.stringify({ groupId, createdAt: Date.now() }));
}

export function consumeGroupInvite(groupId: string): void {
  if (groupId !== groupInvitation.get().groupId) return;
  generation += 1;
  publish(null);
  store(null);
}

function acceptedId(text: string): string | null {
  try {
    const entry = fieldsOf(JSON.parse(text));
    const age = Date.now() - numberOf(entry.createdAt);
    return validGroupId(entry.groupId) && age >= 0 && age < LIFETIME ? entry.groupId : null;
  } catch {
    return null;
  }
}

/** Reads the invitation that an earlier run left, once. */
export async function hydrateGroupInvite(): Promise<void> {
  if (hydrated) return;
  hydrated = true;
  if (groupInvitation.get().ready) return;
  // Remembering or consuming a group during the read raises `generation`, and the stored value is
  // then discarded as outdated. A failed read, or one over 1500 ms, publishes no invitation but
  // deletes nothing.
  const noted = generation;
  const text = await withDeadline(readKey(KEY), READ_TIMEOUT, 'device-timeout').catch(() => null);
  if (noted !== generation) return;
  const groupId = text === null ? null : acceptedId(text);
  publish(groupId);
  if (text !== null && groupId === null) store(null);
}
