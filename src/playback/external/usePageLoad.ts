import { useState } from 'react';
import { useDeadline } from '@/state/useDeadline';

const LONGEST_LOAD_MS = 20_000;

interface PageLoad {
  phase: 'loading' | 'loaded' | 'failed';
}

/** Follows the load of a web view's page, and gives up on one that takes too long. */
export function usePageLoad() {
  // Every start is a new object, and so restarts the deadline.
  const [load, setLoad] = useState<PageLoad>({ phase: 'loading' });
  const fail = () => setLoad({ phase: 'failed' });
  useDeadline(load.phase === 'loading' && load, LONGEST_LOAD_MS, fail);
  return {
    phase: load.phase,
    start: () => setLoad({ phase: 'loading' }),
    // A web view reports the end of a failed load too.
    end: () => setLoad((current) => (current.phase === 'failed' ? current : { phase: 'loaded' })),
    fail,
  };
}
