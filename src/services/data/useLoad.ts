import { useQuery } from '@tanstack/react-query';
import { useCallback, useMemo } from 'react';
import { LOADING, type ValueLoad } from '@/state/load';
import { useLatest } from '@/state/useLatest';
import { type LoadKey, type LoadOptions, queryClient, retryLoad, useQuerySettings } from './queryClient';

export interface Loaded<T> {
  load: ValueLoad<T>;
  /** Reads anew. What is shown stays meanwhile, and after a failure, with which the promise rejects. */
  refresh: () => Promise<void>;
  /** Changes the loaded value in place, such as after a write. */
  change: (changed: (value: T) => T) => void;
}

/** Loads one value for the signed-in user. The wait is bounded, and an answer that comes too late is dropped. */
export function useLoad<T>(
  key: LoadKey,
  read: (signal: AbortSignal) => Promise<T>,
  options: LoadOptions = {},
): Loaded<T> {
  const { settings, bounded } = useQuerySettings(key, options);
  // The value is boxed because the library refuses `undefined`.
  const queryFn = async ({ signal }: { signal: AbortSignal }) => ({ value: await bounded(read(signal)) });
  const { data, error, isFetching, refetch } = useQuery({ ...settings, queryFn }, queryClient);
  const latest = useLatest(settings);

  const hasFailed = error !== null && !isFetching;
  const load = useMemo((): ValueLoad<T> => {
    if (data) return { state: 'ready', value: data.value };
    return hasFailed ? { state: 'error', error, retry: () => retryLoad(refetch) } : LOADING;
  }, [data, hasFailed, error, refetch]);

  const refresh = useCallback(async () => {
    if (latest.current.enabled) await refetch({ throwOnError: true });
  }, [refetch]);
  const change = useCallback((changed: (value: T) => T) => {
    queryClient.setQueryData<{ value: T }>(latest.current.queryKey, (box) => box && { value: changed(box.value) });
  }, []);
  return { load, refresh, change };
}
