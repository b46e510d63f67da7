import { type InfiniteData, isCancelledError, useInfiniteQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import { LOADING, type Load } from '@/state/load';
import { useLatest } from '@/state/useLatest';
import { type LoadKey, type LoadOptions, queryClient, retryLoad, useQuerySettings } from './queryClient';

export interface Page<T, Cursor, About = unknown> {
  items: readonly T[];
  /** Where the next page begins. Missing on the last page. */
  next?: Cursor | null;
  /** What the answer says beside its items, such as whose list it is. */
  about?: About;
}

type ReadPage<T, Cursor, About> = (cursor: Cursor | undefined, signal: AbortSignal) => Promise<Page<T, Cursor, About>>;

export interface LoadedList<T> {
  load: Load<T>;
  /**
   * Starts again at the first page. With `keepsPages` it reads as many as are shown, so that the user's place stays. What is
   * shown stays meanwhile, and after a failure, with which the promise rejects.
   */
  refresh: (options?: { keepsPages?: boolean }) => Promise<void>;
  /** Changes or removes loaded items in place, such as after a write. It is called once for each page. */
  change: (changed: (items: readonly T[]) => readonly T[]) => void;
}

/**
 * Loads a list page by page for the signed-in user. Waits are bounded, late answers are dropped, a page that fails can
 * be tried again, and an item whose `id` came on an earlier page is left out.
 */
export function usePagedLoad<T, Cursor, About = unknown>(
  key: LoadKey,
  readPage: ReadPage<T, Cursor, About>,
  options: LoadOptions = {},
): LoadedList<T> & { pages?: readonly Page<T, Cursor, About>[] } {
  const { settings, bounded } = useQuerySettings(key, options);
  const query = {
    ...settings,
    queryFn: ({ pageParam, signal }: { pageParam: unknown; signal: AbortSignal }) =>
      bounded(
        firstPageWithItems(readPage, pageParam as Cursor | undefined, signal),
        pageParam ? options.logMore : undefined,
      ),
    initialPageParam: undefined as unknown,
    getNextPageParam: (page: Page<T, Cursor, About>): unknown => page.next,
  };
  const result = useInfiniteQuery(query, queryClient);
  const { data, error, isFetching, hasNextPage, isFetchNextPageError, fetchNextPage, refetch } = result;
  const latest = useLatest(query);

  const items = useMemo(() => data && withoutRepeats(data.pages.flatMap((page) => page.items)), [data]);
  const hasFailed = error !== null && !isFetching;
  // While a refresh runs, the next page has to wait for it as well.
  const next = hasNextPage && isFetching ? 'loading' : isFetchNextPageError ? 'error' : undefined;
  const load = useMemo((): Load<T> => {
    if (!items) return hasFailed ? { state: 'error', error, retry: () => retryLoad(refetch) } : LOADING;
    const more = hasNextPage ? () => void fetchNextPage({ cancelRefetch: false }) : undefined;
    return { state: 'ready', items, more, next };
  }, [items, hasFailed, error, hasNextPage, next, fetchNextPage, refetch]);

  const refresh = useCallback(async ({ keepsPages = false } = {}) => {
    const { enabled, ...current } = latest.current;
    if (!enabled) return;
    await queryClient.cancelQueries({ queryKey: current.queryKey, exact: true });
    const pages = keepsPages ? undefined : 1;
    await queryClient.infiniteQuery({ ...current, staleTime: 0, pages }).catch((failure: unknown) => {
      // A newer refresh has taken over, or the screen has gone.
      if (!isCancelledError(failure)) throw failure;
    });
  }, []);
  const change = useCallback((changed: (items: readonly T[]) => readonly T[]) => {
    queryClient.setQueryData<InfiniteData<Page<T, Cursor>>>(
      latest.current.queryKey,
      (known) => known && { ...known, pages: known.pages.map((page) => ({ ...page, items: changed(page.items) })) },
    );
  }, []);
  return { load, refresh, change, pages: data?.pages };
}

/** Loads a list that comes whole. */
export function useListLoad<T>(
  key: LoadKey,
  read: (signal: AbortSignal) => Promise<readonly T[]>,
  options?: LoadOptions,
): LoadedList<T> {
  return usePagedLoad(key, async (_cursor, signal) => ({ items: await read(signal) }), options);
}

/** A server that hands out one cursor after another without items must not keep the client asking for ever. */
const MOST_EMPTY_PAGES = 10;

/** A page that was filtered away wholly is not the end of the list. */
async function firstPageWithItems<T, Cursor, About>(
  read: ReadPage<T, Cursor, About>,
  cursor: Cursor | undefined,
  signal: AbortSignal,
) {
  let page = await read(cursor, signal);
  for (let empty = 1; empty < MOST_EMPTY_PAGES && page.items.length === 0 && page.next && !signal.aborted; empty++) {
    page = await read(page.next, signal);
  }
  return page;
}

function withoutRepeats<T>(items: readonly T[]): T[] {
  const seen = new Set<unknown>();
  return items.filter((item) => {
    const id = (item as { id?: unknown } | null)?.id;
    return id === undefined || (!seen.has(id) && seen.add(id));
  });
}
