import { isApproved } from '../access/content.ts';
import { Refusal } from '../errors.ts';
import { merge } from '../firestore/commonWrites.ts';
import type { Change, Write } from '../firestore/model.ts';
import { collectionOf } from '../firestore/paths.ts';
import type { DocumentStore } from '../firestore/store.ts';
import type { StoredObjects } from '../storage/objects.ts';
import { awaitsReview, canBeHidden, isRetracted, isReviewed, isUndecided } from './awaitsReview.ts';
import { caseAbout, caseForWaiting, caseOf, closedCase, isOpenCase, waitsForStaff } from './cases.ts';
import { decisionOn, type ReviewDecision } from './decision.ts';
import { withdrawMedia } from './media.ts';
import type { Quiet } from './quiet.ts';
import { forgetReopened, markReopened } from './reopened.ts';

/** Long enough to see that something is in review, short enough to wait for it. */
const MOMENT_MS = 800;

/**
 * Decides what others may see. It follows the commits, so it knows what waits without ever looking
 * for it; only at the start it looks once through everything.
 */
export class ReviewWorker {
  readonly #store: DocumentStore;
  readonly #objects: StoredObjects;
  readonly #quiet: Quiet;
  /** The paths that wait, each with the timer that approves it; without timers while decisions are held. */
  readonly #waiting = new Map<string, NodeJS.Timeout | undefined>();
  #mode: 'auto' | 'hold' = 'auto';
  #stopFollowing = () => {};

  constructor(store: DocumentStore, objects: StoredObjects, quiet: Quiet) {
    this.#store = store;
    this.#objects = objects;
    this.#quiet = quiet;
  }

  start(): void {
    for (const document of this.#store.all()) {
      if (isReviewed(document.path) && awaitsReview(document, this.#store)) this.#await(document.path);
    }
    this.#stopFollowing = this.#store.onCommit(({ changes }) => {
      for (const change of changes) {
        if (isReviewed(change.path)) this.#follow(change);
        else if (canBeHidden(collectionOf(change.path))) this.#keepCase(change.path);
      }
      withdrawMedia(changes, this.#store, this.#objects);
    });
  }

  stop(): void {
    this.#stopFollowing();
    for (const timer of this.#waiting.values()) clearTimeout(timer);
    this.#waiting.clear();
  }

  setMode(mode: 'auto' | 'hold'): void {
    const isReleased = this.#mode === 'hold' && mode === 'auto';
    this.#mode = mode;
    if (isReleased) this.decideAll();
    if (mode === 'hold') {
      for (const path of this.#waiting.keys()) {
        this.#await(path);
        this.#keepCase(path);
      }
    }
  }

  decide(path: string, decision: ReviewDecision): void {
    const document = isReviewed(path) ? this.#store.get(path) : undefined;
    if (!document) throw new Refusal('NOT_FOUND', `There is nothing to review at "${path}".`);
    this.#store.commit(decisionOn(document, decision, { store: this.#store, objects: this.#objects }));
  }

  decideAll(): void {
    for (const path of [...this.#waiting.keys()]) this.#approve(path);
  }

  #follow({ path, before, after }: Change): void {
    if (!after) forgetReopened(this.#store, path);
    else if (before && isApproved(before.fields) && !isApproved(after.fields)) markReopened(this.#store, path);

    const isWaiting = this.#waiting.has(path);
    if (!after || !awaitsReview(after, this.#store)) this.#forget(path);
    else if (isWaiting || !this.#quiet.isOn) this.#await(path);
    this.#keepCase(path);
  }

  #keepCase(path: string): void {
    const writes = this.#caseWrites(path);
    if (writes.length > 0) this.#store.commit(writes);
  }

  /** Content that no timer will approve gets a case, and the case of deleted content is closed. */
  #caseWrites(path: string): Write[] {
    const store = this.#store;
    const content = store.get(path);
    if (!content || isRetracted(content)) {
      const found = caseAbout(store, path);
      return found && isOpenCase(found) ? [merge(caseOf(path), closedCase(found))] : [];
    }
    const isHeld = (this.#mode === 'hold' && this.#waiting.has(path)) || waitsForStaff(store, path);
    return isHeld && isUndecided(content) ? caseForWaiting(store, content) : [];
  }

  /** A review starts anew with every version, so that nobody slips in a change at its end. */
  #await(path: string): void {
    clearTimeout(this.#waiting.get(path));
    this.#waiting.set(path, this.#mode === 'auto' ? setTimeout(() => this.#approve(path), MOMENT_MS) : undefined);
  }

  #forget(path: string): void {
    clearTimeout(this.#waiting.get(path));
    this.#waiting.delete(path);
  }

  /** One record that can't be approved must not keep the others waiting. */
  #approve(path: string): void {
    try {
      this.decide(path, 'approved');
    } catch (error) {
      console.error(`BACKEND ERROR: the review of ${path} failed.`, error);
      this.#forget(path);
    }
  }
}
