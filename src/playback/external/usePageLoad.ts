import { useEffect, useState } from 'react';

const LONGEST_LOAD_MS = 20_000;

interface PageLoad {
  phase: 'loading' | 'loaded' | 'failed';
}

/** Follows the load of a web view's page, and gives up on one that takes too long. */
export function usePageLoad() {
  // Every start is a new object, and so restarts the watchdog.
  const [load, setLoad] = useState<PageLoad>({ phase: 'loading' });
  useEffect(() => {
    if (load.phase !== 'loading') return;
    const watchdog = setTimeout(() => setLoad({ phase: 'failed' }), LONGEST_LOAD_MS);
    return () => clearTimeout(watchdog);
  }, [load]);
  return {
    phase: load.phase,
    start: () => setLoad({ phase: 'loading' }),
    // A web view reports the end of a failed load too.
    end: () => setLoad((current) => (current.phase === 'failed' ? current : { phase: 'loaded' })),
    fail: () => setLoad({ phase: 'failed' }),
  };
}
