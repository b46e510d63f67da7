import { logFailure } from '@/platform/errorCode';
import { countOf, fieldsOf } from '@/records/fields';
import { changeMyRecord } from '../people/changeMyRecord';
import { missionReset } from './missionPeriods';

/** The counters that each event increments. */
const COUNTERS = {
  watchVideo: [
    ['dailyProgress', 'watchVideos'],
    ['weeklyProgress', 'watchVideos'],
  ],
  like: [['dailyProgress', 'likes']],
  comment: [
    ['dailyProgress', 'comments'],
    ['weeklyProgress', 'comments'],
  ],
  share: [['dailyProgress', 'shares']],
  uploadVideo: [['weeklyProgress', 'uploadVideos']],
} as const;

/**
 * Counts an event towards the user's missions. Never rejects, and callers need not wait for it.
 * Expired periods are reset first; otherwise the missions screen would reset them later and lose this count.
 */
export async function updateMissionProgress(event: keyof typeof COUNTERS): Promise<void> {
  try {
    await changeMyRecord((me, write) => {
      const reset = missionReset(me);
      const counted = COUNTERS[event].map(([period, counter]) => {
        const progress = fieldsOf(reset[period] ?? me[period]);
        return [period, { ...progress, [counter]: countOf(progress[counter]) + 1 }];
      });
      write({ ...reset, ...Object.fromEntries(counted) });
    });
  } catch (error) {
    logFailure('MISSION PROGRESS', error);
  }
}
