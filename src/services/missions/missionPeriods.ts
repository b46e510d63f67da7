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

/** What a user's record needs so that the periods that have ended since its last change begin anew. */
export function missionReset(user: UserFields, now = new Date()) {
  const day = missionDayKey(now);
  const week = missionWeekKey(now);
  const isNewDay = user.lastMissionReset !== day;
  // The key holds no month: the third weeks of January and February have the same.
  const isLongAgo = Date.parse(day) - Date.parse(String(user.lastMissionReset)) > 6 * DAY_MS;
  const isNewWeek = user.lastWeeklyReset !== week || isLongAgo;
  if (!isNewDay && !isNewWeek) return {};

  const claimed: unknown[] = Array.isArray(user.claimedMissions) ? user.claimedMissions : [];
  const isOver = (mission: unknown) =>
    (isNewDay && String(mission).startsWith('daily_')) || (isNewWeek && String(mission).startsWith('weekly_'));
  return {
    claimedMissions: claimed.filter((mission) => !isOver(mission)),
    ...(isNewDay && {
      dailyProgress: { watchVideos: 0, likes: 0, comments: 0, shares: 0 },
      lastMissionReset: day,
    }),
    ...(isNewWeek && { weeklyProgress: { watchVideos: 0, uploadVideos: 0 }, lastWeeklyReset: week }),
  };
}
