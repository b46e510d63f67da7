import { useEffect, useState } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import type { Fields } from '@/records/fields';
import { serverFunction } from '@/services/data/serverFunction';

export type SportsRequest =
  { action: 'scores' } | { action: 'detail'; league: string; event: string } | { action: 'table'; league: string };

const getSportsData = serverFunction('sportsScores', { timeoutMs: 45_000 });

/**
 * Polls while it is shown and the app is in front. The last answer stays through a failure and while the
 * user is elsewhere, so that nothing jumps on the way back.
 */
export function useSportsResource(request: SportsRequest, { isShown = true, intervalMs = 30_000 }) {
  const isInSight = useAppActive() && isShown;
  const [attempt, setAttempt] = useState(0);
  const [last, setLast] = useState<{ cycle: string; data?: Fields; error: boolean }>();
  const sent = JSON.stringify(request);
  const cycle = `${attempt} ${sent}`;

  useEffect(() => {
    if (!isInSight) return;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const poll = async () => {
      const data = await getSportsData(JSON.parse(sent)).catch((error: unknown) => logFailure('SPORTS', error));
      if (isOver) return;
      setLast((before) => ({ cycle, data: data ?? (before?.cycle === cycle ? before.data : undefined), error: !data }));
      timer = setTimeout(poll, intervalMs);
    };
    void poll();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isInSight, sent, cycle, intervalMs]);

  const { data, error = false } = last?.cycle === cycle ? last : {};
  return {
    data,
    error,
    loading: !data && !error,
    isStale: error || data?.stale === true,
    retry: () => setAttempt(attempt + 1),
  };
}
