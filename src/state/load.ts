interface Loading {
  state: 'loading';
}

export interface FailedLoad {
  state: 'error';
  error?: unknown;
  retry: () => unknown;
  /** Replaces the usual failure text. */
  message?: string;
}

export interface ReadyLoad<T> {
  state: 'ready';
  /** Keep its identity while nothing changes: a list asks for more whenever it gets a new array. */
  items: readonly T[];
  /** Loads the next page. Missing when there is none. */
  more?: () => void;
  /** The next page is on its way, or has failed: then `more` tries again. */
  next?: 'loading' | 'error';
}

/** The state of a list, which may load page by page. */
export type Load<T> = Loading | ReadyLoad<T> | FailedLoad;

/** The state of a single value. */
export type ValueLoad<T> = Loading | { state: 'ready'; value: T } | FailedLoad;

export const LOADING: Loading = { state: 'loading' };

export function loadedValue<T>(load: ValueLoad<T>): T | undefined {
  return load.state === 'ready' ? load.value : undefined;
}

/** The same load with other items: filtered, sorted or turned into rows. Memoise the result. */
export function mapLoad<T, Row>(load: Load<T>, rowsOf: (items: readonly T[]) => readonly Row[]): Load<Row> {
  return load.state === 'ready' ? { ...load, items: rowsOf(load.items) } : load;
}

/** A list that is part of a loaded value. Memoise the result. */
export function listIn<T, Row>(load: ValueLoad<T>, rowsOf: (value: T) => readonly Row[]): Load<Row> {
  return load.state === 'ready' ? { state: 'ready', items: rowsOf(load.value) } : load;
}
