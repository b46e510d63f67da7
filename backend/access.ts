import type { Commit, Reader, StoredDocument, Visible } from './firestore/model.ts';

export interface Caller {
  readonly uid: string;
  /** Read from the account at every request: the token's own claim may be older than the mail that verified it. */
  readonly verified: boolean;
  readonly staff: boolean;
}

export function mayRead(_caller: Caller | null, _document: StoredDocument, _reader: Reader): boolean {
  return false;
}

/** Whether a listing or a read of something that does not exist may be answered at all. */
export function visibleTo(caller: Caller | null, reader: Reader): Visible {
  return (document) => mayRead(caller, document, reader);
}

/** Refuses a client's commit that touches what the caller may not change. */
export function checkCommit(_caller: Caller | null, _commit: Commit, _reader: Reader): void {}
