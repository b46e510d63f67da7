export interface ReadyLoad<T> {
  state: 'ready';
  /** Keep the identity while nothing changes: the list asks for more at every new one. */
  items: readonly T[];
  /** Loads the next page. Missing: this is all. */
  more?: () => void;
  /** The next page is on its way, or has failed: then `more` tries again. */
  next?: 'loading' | 'error';
}

/** The state of a list that loads page by page. */
export type Load<T> = { state: 'loading' } | ReadyLoad<T> | { state: 'error'; retry: () => unknown; message?: string };
