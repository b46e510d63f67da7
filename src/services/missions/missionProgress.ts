import type { Transaction } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { countOf, fieldsOf } from '@/records/fields';
import { recordAt } from '../data/records';
import { writeNow } from '../data/writeNow';
import { requireSignedIn } from '../session';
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
 * `changeMyRecord` would count twice when an answer is lost.
 */
export async function updateMissionProgress(event: keyof typeof COUNTERS): Promise<void> {
  try {
    const user = recordAt(COLLECTIONS.users, requireSignedIn());
    const count = async (transaction: Transaction) => {
      const me = (await transaction.get(user)).data() ?? {};
      const reset = missionReset(me);
      const counted = COUNTERS[event].map(([period, counter]) => {
        const progress = fieldsOf(reset[period] ?? me[period]);
        return [period, { ...progress, [counter]: countOf(progress[counter]) + 1 }];
      });
      transaction.update(user, { ...reset, ...Object.fromEntries(counted) });
    };
    await writeNow(count, { isNoted: false });
  } catch (error) {
    logFailure('MISSION PROGRESS', error);
  }
}
