import { useEffect, useState } from 'react';
import { auth } from '@/shell/backend/firebase';
import { Store } from '@/state/Store';
import type { Draft } from '../drafts';

interface Choice<T> {
  /** Opens the picker, which calls back once something is chosen. */
  pick: (onChosen: () => void) => Promise<T>;
  take: (picked: T) => void;
  /** Tells the user that the pictures can't be had. */
  fail: (error: unknown) => void;
}

/**
 * Pictures that the user has chosen and the page doesn't have yet, because making large photos smaller takes a while.
 * The value says whether there are any: then the page shows a loader in their place, and what sends them waits.
 */
export class ArrivingPictures extends Store<boolean> {
  /** Each settles with whether it could be read. */
  readonly #choices = new Set<Promise<boolean>>();
  #isAwaited = false;
  /** A page that was left takes no pictures any more, unless they are being sent. */
  isPageOpen = true;

  readonly #onChosen: (() => void) | undefined;

  constructor(onChosen?: () => void) {
    super(false);
    this.#onChosen = onChosen;
  }

  async choose<T>({ pick, take, fail }: Choice<T>): Promise<void> {
    let settle: (isRead: boolean) => void = () => undefined;
    const choice = new Promise<boolean>((resolve) => {
      settle = resolve;
    });
    let earlier: readonly Promise<boolean>[] = [];
    const onChosen = () => {
      earlier = [...this.#choices];
      this.#choices.add(choice);
      this.set(true);
      this.#onChosen?.();
    };
    const uid = auth.currentUser?.uid;
    const isWanted = () => auth.currentUser?.uid === uid && (this.isPageOpen || this.#isAwaited);
    let isRead = true;
    try {
      const picked = await pick(onChosen);
      // The last choice has to stay, also when it is ready before an earlier one.
      await Promise.all(earlier);
      if (isWanted()) take(picked);
    } catch (error) {
      isRead = false;
      if (isWanted()) fail(error);
    }
    this.#choices.delete(choice);
    this.set(this.#choices.size > 0);
    settle(isRead);
  }

  /**
   * Waits for them, before they are sent. False when some couldn't be read, as the user has been told, and when another
   * user has signed in meanwhile: then nothing may be sent.
   */
  async haveArrived(): Promise<boolean> {
    const uid = auth.currentUser?.uid;
    this.#isAwaited = true;
    let areRead = true;
    for (const choice of this.#choices) areRead = (await choice) && areRead;
    this.#isAwaited = false;
    return areRead && auth.currentUser?.uid === uid;
  }
}

const ofDrafts = new WeakMap<object, ArrivingPictures>();

/** The pictures that are on their way to a draft. It takes them also when its page is left, as it keeps what was typed. */
export function arrivingFor<T extends object>(draft: Draft<T>): ArrivingPictures {
  // Even without a text, the next page then finds this draft, and waits for its pictures.
  const keep = () => draft.update({});
  const arriving = ofDrafts.get(draft) ?? new ArrivingPictures(keep);
  ofDrafts.set(draft, arriving);
  return arriving;
}

/** The pictures that are on their way to a page. */
export function useArrivingPictures(): ArrivingPictures {
  const [arriving] = useState(() => new ArrivingPictures());
  useEffect(() => {
    arriving.isPageOpen = true;
    return () => {
      arriving.isPageOpen = false;
    };
  }, [arriving]);
  return arriving;
}
