import { useEffect } from 'react';
import { Store } from './Store';
import { useLatest } from './useLatest';

const reconnections = new Store(0);

/** Tells that the network or the server is back, so that what failed meanwhile is read again. */
export function announceReconnection(): void {
  reconnections.set(reconnections.get() + 1);
}

export const onReconnection = reconnections.subscribe;

export function useRetryOnReconnection(hasFailed: boolean, retry: () => void): void {
  const latest = useLatest(retry);
  useEffect(() => (hasFailed ? onReconnection(() => latest.current()) : undefined), [hasFailed]);
}
