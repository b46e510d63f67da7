/*
 * Keeps one state object and a set of listeners, and lets React components read it through
 * useSyncExternalStore.
 */
import { useSyncExternalStore } from 'react';

/** A part of the feed that loads by itself and tells components what it holds. */
export abstract class FeedPart<State extends object> {
  #state: State;
  readonly #listeners = new Set<() => void>();

  constructor(start: State) {
    this.#state = start;
  }

  /**
   * An arrow function, so it can be handed over without its object.
   */
  readonly state = (): State => this.#state;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  protected publish(changes: Partial<State>): void {
    // A new object each time: React compares snapshots by identity and would miss a change made in
    // place.
    this.#state = { ...this.#state, ...changes };
    for (const listener of this.#listeners) listener();
  }
}

export function useFeedPart<State extends object>(part: FeedPart<State>): State {
  return useSyncExternalStore(part.subscribe, part.state, part.state);
}
