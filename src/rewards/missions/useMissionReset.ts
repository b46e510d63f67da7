import { useEffect, useRef } from 'react';
import { logFailure } from '@/platform/errorCode';
import { missionDayKey, missionWeekKey } from '@/records/missionKeys';
import type { UserFields } from '@/records/user';
import { missionReset, resetMissionPeriods } from '@/services/missions/missionPeriods';

/** Stores the beginning of a new day or week. It tries once for each, so that a refusal isn't repeated without end. */
export function useMissionReset(me: UserFields | null | undefined): void {
  const tried = useRef('');
  const isDue = me ? Object.keys(missionReset(me)).length > 0 : false;
  const periods = `${missionDayKey()} ${missionWeekKey()}`;
  useEffect(() => {
    if (!isDue || tried.current === periods) return;
    tried.current = periods;
    resetMissionPeriods().catch((error: unknown) => logFailure('MISSION RESET', error));
  }, [isDue, periods]);
}
