import { browserLocalPersistence, indexedDBLocalPersistence, type Persistence } from 'firebase/auth';
import { keptText } from '@/platform/window/keptText';
import type * as Native from './devicePersistence';

/** What the SDK calls on a store for sessions. Its published types leave this out, and that the store is a class. */
interface SessionStore {
  _get(key: string): Promise<unknown>;
  _set(key: string, session: unknown): Promise<void>;
}

const LocalStorage = browserLocalPersistence as Persistence & (new () => SessionStore);

/** Stands in `localStorage` from the first session on that has lain there. */
const HAS_HELD_ONE = 'korvex.heldSession';

/**
 * Sessions lie in `localStorage`. IndexedDB can be locked: Safari keeps a page that was left in the middle of a
 * transaction, and until it drops that page, all later ones find nobody signed in.
 */
class LocalSessions extends LocalStorage {
  override async _set(key: string, session: unknown): Promise<void> {
    await super._set(key, session);
    // Unit tests have none, and the SDK keeps their sessions in memory.
    globalThis.localStorage?.setItem(HAS_HELD_ONE, 'true');
  }

  /**
   * The SDK prefers this to `_set` when it stores news of the user whom a page has known for a while. If that page has
   * missed a change of the user, the session of somebody else stays.
   */
  async _setIf(key: string, session: unknown, mayReplace: (stored: unknown) => boolean) {
    const existingValue = await this._get(key);
    const persisted = mayReplace(existingValue);
    if (persisted) await this._set(key, session);
    return { persisted, existingValue };
  }
}

/**
 * An earlier version kept them in IndexedDB, and the SDK moves what it finds there. Later it doesn't look there any more:
 * what it couldn't remove would sign in somebody who has left.
 */
export const devicePersistence: typeof Native.devicePersistence = keptText(HAS_HELD_ONE)
  ? LocalSessions
  : [LocalSessions, indexedDBLocalPersistence];
