import { listOf, textOf } from '@/records/fields';
import type { UserFields } from '../people/userRecord';

const DAY_MS = 24 * 60 * 60 * 1000;

/** A new mission day begins at 00:00 UTC. */
function missionDayKey(now: Date): string {
  return now.toISOString().slice(0, 10);
}

/** The year and the week of the month, weeks beginning on Sunday. */
function missionWeekKey(now: Date): string {
  const firstWeekday = new Date(now.getFullYear(), now.getMonth(), 1).getDay();
  return `${now.getFullYear()}-${Math.ceil((now.getDate() + firstWeekday) / 7)}`;
}

/** The changes that reset a user's daily and weekly progress once those periods have ended. */
export function missionReset(user: UserFields, now = new Date()) {
  const day = missionDayKey(now);
  const week = missionWeekKey(now);
  const isNewDay = user.lastMissionReset !== day;
  // The week key has no month, so the third weeks of January and February share one key.
  const isLongAgo = Date.parse(day) - Date.parse(textOf(user.lastMissionReset)) > 6 * DAY_MS;
  const isNewWeek = user.lastWeeklyReset !== week || isLongAgo;
  if (!isNewDay && !isNewWeek) return {};

  const isOver = (mission: unknown) =>
    (isNewDay && textOf(mission).startsWith('daily_')) || (isNewWeek && textOf(mission).startsWith('weekly_'));
  return {
    claimedMissions: listOf(user.claimedMissions).filter((mission) => !isOver(mission)),
    ...(isNewDay && {
      dailyProgress: { watchVideos: 0, likes: 0, comments: 0, shares: 0 },
      lastMissionReset: day,
    }),
    ...(isNewWeek && { weeklyProgress: { watchVideos: 0, uploadVideos: 0 }, lastWeeklyReset: week }),
  };
}
