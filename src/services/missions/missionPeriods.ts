import { textsOf } from '@/records/fields';
import { missionDayKey, missionDaysBetween, missionWeekKey } from '@/records/missionKeys';
import type { UserFields } from '@/records/user';
import { changeMyRecord } from '../people/changeMyRecord';

/** The changes that reset a user's daily and weekly progress once those periods have ended. */
export function missionReset(user: UserFields, now = new Date()): UserFields {
  const day = missionDayKey(now);
  const week = missionWeekKey(now);
  const isNewDay = user.lastMissionReset !== day;
  // The week key has no month, so the third weeks of January and February share one key. Such weeks lie 21 UTC days apart
  // or more. Seven pass within one: in Mexico Saturday evening is Sunday in UTC.
  const isLongAgo = missionDaysBetween(user.lastMissionReset, day) > 14;
  const isNewWeek = user.lastWeeklyReset !== week || isLongAgo;
  if (!isNewDay && !isNewWeek) return {};

  const isOver = (id: string) => (isNewDay && id.startsWith('daily_')) || (isNewWeek && id.startsWith('weekly_'));
  return {
    claimedMissions: textsOf(user.claimedMissions).filter((id) => !isOver(id)),
    ...(isNewDay && {
      dailyProgress: { watchVideos: 0, likes: 0, comments: 0, shares: 0 },
      lastMissionReset: day,
    }),
    ...(isNewWeek && { weeklyProgress: { watchVideos: 0, uploadVideos: 0 }, lastWeeklyReset: week }),
  };
}

/** The record as it reads once that reset is stored. */
export function inCurrentPeriods(user: UserFields): UserFields {
  return { ...user, ...missionReset(user) };
}

export function resetMissionPeriods(): Promise<void> {
  return changeMyRecord((me, write) => write(missionReset(me)));
}
