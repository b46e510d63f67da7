// @vitest-environment happy-dom
import '@/testing/localBackend';
import { beforeEach, expect, test, vi } from 'vitest';
import { missionDayKey, missionWeekKey } from '@/records/missionKeys';
import { inCurrentPeriods } from '@/services/missions/missionPeriods';
import { updateMissionProgress } from '@/services/missions/missionProgress';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { claimMission } from './claimMission';
import { DAILY_MISSIONS, WEEKLY_MISSIONS } from './missions';
import { useMissionReset } from './useMissionReset';

/**
 * The day key of 24 hours ago: a record that carries it is due for a daily reset.
 */
const YESTERDAY = missionDayKey(new Date(Date.now() - 24 * 3_600_000));
/**
 * A record of the current day and week, so no reset is due unless a test overrides a key. Watching
 * is past its target (7 of 5), likes are below theirs (2 of 3) and the weekly upload is complete
 * (1 of 1).
 */
const USER = {
  coins: 10,
  xp: 100,
  dailyProgress: { watchVideos: 7, likes: 2 },
  weeklyProgress: { uploadVideos: 1 },
  lastMissionReset: missionDayKey(),
  lastWeeklyReset: missionWeekKey(),
};

/**
 * Looks the mission up by id, so that a misspelt one fails with its own message and can't pass for
 * a refused claim.
 */
function claim(id: string): Promise<void> {
  const mission = [...DAILY_MISSIONS, ...WEEKLY_MISSIONS].find((candidate) => candidate.id === id);
  if (!mission) throw new Error(`No mission is called ${id}.`);
  return claimMission(mission);
}

beforeEach(async () => {
  // All tests share one backend. Faults and records are emptied first, so that `enter` and the
  // test after it start without leftovers.
  backend.project.faults.clear();
  backend.project.store.clear();
  await enter('me');
});

test('a mission is paid once when it is claimed twice at once and an answer is lost', async () => {
  put({ 'users/me': USER });
  backend.project.faults.order('firestore/write', { status: 'UNAVAILABLE', after: true });
  await Promise.all([claim('daily_watch_5'), claim('daily_watch_5')]);
  // One payment of 100 takes the coins from 10 to 110 and the experience from 100 to 200; a second
  // would make them 210 and 300. `claimMission` doesn't write `level` itself, yet it is expected
  // along with the new experience.
  expect(stored('users/me')).toEqual({ ...USER, coins: 110, xp: 200, level: 2, claimedMissions: ['daily_watch_5'] });
});

test('two comments on a new day complete their mission', async () => {
  // Yesterday's claim has to lapse with the day, or the last claim would pass for a repeat and
  // leave 10 coins. `USER` has no `comments` counter, so the two updates must bring it from
  // nothing to the target of 2.
  put({ 'users/me': { ...USER, lastMissionReset: YESTERDAY, claimedMissions: ['daily_comment_2'] } });
  await updateMissionProgress('comment');
  await updateMissionProgress('comment');
  await claim('daily_comment_2');
  expect(stored('users/me')).toMatchObject({ coins: 110, claimedMissions: ['daily_comment_2'] });
});

// In the last two rows the counters are high enough, 7 of 5 and 1 of 1; only the outdated key
// makes the claim fail.
test.each([
  ['below its target', 'daily_like_3', USER],
  ['completed yesterday', 'daily_watch_5', { ...USER, lastMissionReset: YESTERDAY }],
  ['completed last week', 'weekly_upload_1', { ...USER, lastWeeklyReset: '1999-1' }],
])('a mission %s is refused, and any new period begins', async (_, id, user) => {
  put({ 'users/me': user });
  await expect(claim(id)).rejects.toThrow('MISSION_NOT_COMPLETED');
  // Nothing is paid, but the current periods are stored, because `claimMission` writes the reset
  // before it throws.
  expect(stored('users/me')).toMatchObject({ coins: 10, xp: 100, ...inCurrentPeriods(user) });
});

// A new day must not drop weekly claims. Unclaimed, the mission adds 300 to the 10 coins; claimed
// before, it adds nothing. Either way its id is in the list once.
test.each([
  [[], 310],
  [['weekly_upload_1'], 10],
])('on a new day, with %j claimed before, a weekly mission leaves %d coins', async (claimedMissions, coins) => {
  put({ 'users/me': { ...USER, lastMissionReset: YESTERDAY, claimedMissions } });
  await claim('weekly_upload_1');
  expect(stored('users/me')).toMatchObject({ coins, claimedMissions: ['weekly_upload_1'] });
});

test('a refused reset is tried again only at the next opening', async () => {
  const stale = { ...USER, lastMissionReset: YESTERDAY };
  put({ 'users/me': stale });
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  backend.project.faults.order('firestore/write', { status: 'PERMISSION_DENIED' });
  const screen = renderHook<Parameters<typeof useMissionReset>, void>(useMissionReset, stale);
  await eventually(() => expect(warn).toHaveBeenCalledWith('MISSION RESET ERROR:', 'permission-denied'));
  // Taking the record away and bringing it back turns `isDue` off and on, so the effect runs
  // again. The ref of this mounted hook has to hold back a second try.
  screen.rerender(undefined);
  screen.rerender({ ...stale });
  // No event marks a write that doesn't happen, so the test gives it 300 ms before it looks at the
  // record.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(stored('users/me')).toEqual(stale);

  // A new mount has an empty ref and so tries again, this time without a fault in its way.
  renderHook(useMissionReset, stale);
  await expect.poll(() => stored('users/me')).toMatchObject({ dailyProgress: { watchVideos: 0 }, dailyStreak: 2 });
});
