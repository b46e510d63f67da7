import { useEffect, useState } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import type { Fields } from '@/records/fields';
import { serverFunction } from '@/services/data/serverFunction';
import { userStore } from '@/services/session';

export type SportsRequest =
  { action: 'scores' } | { action: 'detail'; league: string; event: string } | { action: 'table'; league: string };

const getSportsData = serverFunction('sportsScores', { timeoutMs: 45_000 });

/** Home builds its list anew for each tab and refresh. Without these the rail and the carousel would swap each time. */
const lastScores = userStore<{ data: Fields; error: boolean } | undefined>(undefined);

/**
 * Polls while it is shown and the app is in front. The last answer stays through a failure and while the
 * user is elsewhere, so that nothing jumps on the way back.
 */
export function useSportsResource(request: SportsRequest, { isShown = true, intervalMs = 30_000 }) {
  const isInSight = useAppActive() && isShown;
  const [attempt, setAttempt] = useState(0);
  const sent = JSON.stringify(request);
  const cycle = `${attempt} ${sent}`;
  const isScores = request.action === 'scores';
  const [last, setLast] = useState({ cycle, data: undefined, error: false, ...(isScores && lastScores.get()) });

  useEffect(() => {
    if (!isInSight) return;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const poll = async () => {
      const data = await getSportsData(JSON.parse(sent)).catch((error: unknown) => logFailure('SPORTS', error));
      if (isOver) return;
      const known = lastScores.get();
      if (isScores) lastScores.set(data ? { data, error: false } : known && { ...known, error: true });
      setLast((before) => ({ cycle, data: data ?? (before.cycle === cycle ? before.data : undefined), error: !data }));
      timer = setTimeout(poll, intervalMs);
    };
    void poll();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isInSight, isScores, sent, cycle, intervalMs]);

  const { data, error = false } = last.cycle === cycle ? last : {};
  return {
    data,
    error,
    loading: !data && !error,
    isStale: error || data?.stale === true,
    retry: () => setAttempt(attempt + 1),
  };
}
