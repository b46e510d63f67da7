import { useSyncExternalStore } from 'react';

/** A value that outlives the screens that show it. It is replaced, never modified. */
export class Store<T> {
  #value: T;
  readonly #listeners = new Set<() => void>();

  constructor(value: T) {
    this.#value = value;
  }

  readonly get = (): T => this.#value;

  /** Calls back after every change. Returns the function that stops it. */
  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  set(value: T): void {
    this.#value = value;
    for (const listener of this.#listeners) listener();
  }

  /** Changes some fields of the value. */
  update(changes: Partial<T>): void {
    this.set({ ...this.#value, ...changes });
  }
}

/** Returns the store's value, or a part of it, and renders again when that changes. */
export function useStore<T>(store: Store<T>): T;
export function useStore<T, Part>(store: Store<T>, partOf: (value: T) => Part): Part;
export function useStore<T>(store: Store<T>, partOf: (value: T) => unknown = (value) => value): unknown {
  const read = () => partOf(store.get());
  return useSyncExternalStore(store.subscribe, read, read);
}
