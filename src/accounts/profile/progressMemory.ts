import { readKey, removeKey, writeKey } from '@/platform/device/keyValueStore';
import { type Fields, isFields } from '@/records/fields';
import { withDeadline } from '@/services/data/deadline';
import type { ProfileProgress } from './profileProgress';

const READ_TIMEOUT = 1500;

const progressKey = (uid: string) => `korvex.profileProgress.v1.${uid}`;
const receiptKey = (uid: string) => `korvex.legalReceipt.v1.${uid}`;

/** What the device holds under a key. Late, missing and unreadable values are all the same: nothing. */
async function readEntry(key: string): Promise<Fields | null> {
  try {
    const text = await withDeadline(readKey(key), READ_TIMEOUT, 'device-timeout');
    const value: unknown = text === null ? null : JSON.parse(text);
    return isFields(value) ? value : null;
  } catch {
    return null;
  }
}

export async function readProfileProgress(uid: string): Promise<ProfileProgress | null> {
  const entry = await readEntry(progressKey(uid));
  const legalVersion = entry?.legalVersion ?? null;
  if (
    entry?.uid !== uid ||
    entry.version !== 1 ||
    entry.exists !== true ||
    entry.complete !== true ||
    typeof entry.interests !== 'boolean' ||
    (legalVersion !== null && typeof legalVersion !== 'string')
  ) {
    return null;
  }
  return { exists: true, complete: true, interests: entry.interests, legalVersion };
}

const pendingWrites = new Map<string, Promise<void>>();

/** Only a complete profile is worth remembering; anything less removes the memory. */
export function rememberProfileProgress(uid: string, progress: ProfileProgress): void {
  const { exists, complete, interests, legalVersion } = progress;
  const write = () =>
    exists && complete
      ? writeKey(progressKey(uid), JSON.stringify({ uid, version: 1, exists, complete, interests, legalVersion }))
      : removeKey(progressKey(uid));
  const chained: Promise<void> = (pendingWrites.get(uid) ?? Promise.resolve())
    .then(write)
    .catch(() => undefined)
    .then(() => {
      if (pendingWrites.get(uid) === chained) pendingWrites.delete(uid);
    });
  pendingWrites.set(uid, chained);
}

export async function readLegalReceipt(uid: string): Promise<string | null> {
  const entry = await readEntry(receiptKey(uid));
  return entry?.uid === uid && entry.schema === 1 && typeof entry.legalVersion === 'string' ? entry.legalVersion : null;
}

export function rememberLegalReceipt(uid: string, version: string): void {
  writeKey(receiptKey(uid), JSON.stringify({ schema: 1, uid, legalVersion: version })).catch(() => undefined);
}
