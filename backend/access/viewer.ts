import type { Reader, StoredDocument } from '../firestore/model.ts';
import { hasBlocked } from './blockedUsers.ts';
import { isFollower, userRecord } from './people.ts';

export interface Caller {
  readonly uid: string;
  /** Read from the account at every request: the token's own claim may be older than the mail that verified it. */
  readonly verified: boolean;
  readonly staff: boolean;
}

/** Whether this person may put the address into content. */
export type MayShow = (address: string, uid: string) => boolean;

/** The caller as the rules see them. It caches the records it looks up, so each list and each commit needs a new one. */
export class Viewer {
  readonly uid: string;
  readonly staff: boolean;
  readonly #reader: Reader;
  readonly #mayShow: MayShow;
  readonly #documents = new Map<string, StoredDocument | undefined>();
  readonly #blocks = new Map<string, boolean>();
  readonly #closed = new Map<string, boolean>();

  constructor(caller: Caller, reader: Reader, mayShow: MayShow = () => false) {
    this.uid = caller.uid;
    this.staff = caller.staff;
    this.#reader = reader;
    this.#mayShow = mayShow;
  }

  get(path: string): StoredDocument | undefined {
    if (!this.#documents.has(path)) this.#documents.set(path, this.#reader.get(path));
    return this.#documents.get(path);
  }

  mayShow(address: string): boolean {
    return this.#mayShow(address, this.uid);
  }

  isBlockedBy(uid: string): boolean {
    const known = this.#blocks.get(uid);
    if (known !== undefined) return known;
    const blocks = hasBlocked(this, uid, this.uid);
    this.#blocks.set(uid, blocks);
    return blocks;
  }

  /** Whether this author's account is private and the viewer is no follower. A blocked user doesn't count as one. */
  isShutOutBy(author: string): boolean {
    const known = this.#closed.get(author);
    if (known !== undefined) return known;
    const closed = this.#isPrivate(author) && (!isFollower(this, this.uid, author) || this.isBlockedBy(author));
    this.#closed.set(author, closed);
    return closed;
  }

  #isPrivate(author: string): boolean {
    return userRecord(this, author)?.privateProfile === true;
  }
}
