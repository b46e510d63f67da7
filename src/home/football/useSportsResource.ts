import { useEffect, useState } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import type { Fields } from '@/records/fields';
import { serverFunction } from '@/services/data/serverFunction';
import { userStore } from '@/services/session';
import { useLatest } from '@/state/useLatest';

export type SportsRequest =
  { action: 'scores' } | { action: 'detail'; league: string; event: string } | { action: 'table'; league: string };

const getSportsData = serverFunction('sportsScores', { timeoutMs: 45_000 });

/** Home builds its list anew for each tab and refresh. Without these the rail and the carousel would swap each time. */
const lastScores = userStore<{ data: Fields; error: boolean; answeredAt: number } | undefined>(undefined);

/**
 * Polls while it is shown and the app is in front. The last answer stays through a failure and while the
 * user is elsewhere, so that nothing jumps on the way back. A return asks anew only if it is older than the interval.
 */
export function useSportsResource(request: SportsRequest, { isShown = true, intervalMs = 30_000 }) {
  const isInSight = useAppActive() && isShown;
  const [attempt, setAttempt] = useState(0);
  const sent = JSON.stringify(request);
  const cycle = `${attempt} ${sent}`;
  const isScores = request.action === 'scores';
  const [last, setLast] = useState({
    cycle,
    data: undefined,
    error: false,
    answeredAt: 0,
    ...(isScores && lastScores.get()),
  });
  const { data, error = false, answeredAt = 0 } = last.cycle === cycle ? last : {};
  const lastAnswer = useLatest(answeredAt);

  useEffect(() => {
    if (!isInSight) return;
    let isOver = false;
    const poll = async () => {
      const data = await getSportsData(JSON.parse(sent)).catch((error: unknown) => logFailure('SPORTS', error));
      if (isOver) return;
      const known = lastScores.get();
      const outcome = { error: !data, answeredAt: data ? Date.now() : 0 };
      if (isScores) lastScores.set(data ? { data, ...outcome } : known && { ...known, ...outcome });
      setLast((before) => ({ cycle, data: data ?? (before.cycle === cycle ? before.data : undefined), ...outcome }));
      timer = setTimeout(poll, intervalMs);
    };
    let timer = setTimeout(poll, Math.max(0, lastAnswer.current + intervalMs - Date.now()));
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isInSight, isScores, sent, cycle, intervalMs]);

  return {
    data,
    error,
    loading: !data && !error,
    isStale: error || data?.stale === true,
    retry: () => setAttempt(attempt + 1),
  };
}
