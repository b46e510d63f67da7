import { useMemo } from 'react';
import { askBeforeClosing } from '@/platform/window/askBeforeClosing';
import { fieldsOf } from '@/records/fields';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';
import { userStore } from './session';

/** The drafts that hold something, the latest last. */
const kept = userStore<readonly Draft<unknown>[]>([]);

let stopAsking: (() => void) | undefined;
kept.subscribe(() => {
  if (kept.get().some((draft) => draft.isWritten())) {
    stopAsking ??= askBeforeClosing();
  } else {
    stopAsking?.();
    stopAsking = undefined;
  }
});

/** What somebody has typed or chosen, without such states as an open panel. */
function contentOf(value: unknown): string {
  const parts = value instanceof Object ? Object.values(value) : [value];
  // A chosen picture is an object with its address.
  const contents = parts.map((part) => fieldsOf(part).uri ?? part);
  return contents.filter((part) => typeof part === 'string' || Array.isArray(part)).join();
}

/**
 * Something that the user is writing. Until it is sent it outlives the page where it is written, for as long as the app
 * is open and the same user is signed in.
 */
export class Draft<T> extends Store<T> {
  readonly name: string;
  uid = auth.currentUser?.uid;
  /** A page that opens meanwhile begins anew, so that nothing is sent twice. */
  isBeingSent = false;
  /** What was last sent. Another try of the same gets this very object, unless the draft was emptied in between. */
  #sent = { content: '' };
  readonly #empty: T;

  constructor(name: string, empty: T) {
    super(empty);
    this.name = name;
    this.#empty = empty;
  }

  override set(value: T): void {
    // A reloaded page opens before the session is restored.
    this.uid ??= auth.currentUser?.uid;
    super.set(value);
    if (!this.isWritten()) this.#sent = { content: '' };
    const others = kept.get().filter((draft) => draft !== this);
    // What comes back after its writer has signed out is no concern of the next user.
    const isKept = value !== this.#empty && this.uid === auth.currentUser?.uid;
    kept.set(isKept ? [...others, this] : others);
  }

  isWritten(): boolean {
    return contentOf(this.get()) !== contentOf(this.#empty);
  }

  /**
   * Empties the draft once `task` has sent it. When that fails, it is there again for the next page that opens. By `version`
   * `storeNewRecord` knows that the same is sent again.
   */
  async send(task: (value: T, version: object) => Promise<unknown>): Promise<void> {
    this.isBeingSent = true;
    const content = contentOf(this.get()).trim();
    if (content !== this.#sent.content) this.#sent = { content };
    try {
      await task(this.get(), this.#sent);
      this.set(this.#empty);
    } finally {
      this.isBeingSent = false;
    }
  }
}

/** The draft that was left under this name, such as "comment on {post}", or a new one that starts with `empty`. */
export function openDraft<T>(name: string, empty: T): Draft<T> {
  const uid = auth.currentUser?.uid;
  const left = kept.get().findLast((draft) => draft.name === name && draft.uid === uid && !draft.isBeingSent);
  return (left as Draft<T> | undefined) ?? new Draft(name, empty);
}

/** Forgets what was left under this name, because no page will ask for it again. */
export function dropDraft(name: string): void {
  kept.set(kept.get().filter((draft) => draft.name !== name));
}

export function useDraft<T>(name: string, empty: T): Draft<T> {
  return useMemo(() => openDraft(name, empty), [name, empty]);
}
