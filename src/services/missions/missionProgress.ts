import { doc, runTransaction } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { isFields } from '@/records/fields';
import { auth, db } from '@/shell/backend/firebase';
import type { UserFields } from '../people/userRecord';
import { missionReset } from './missionPeriods';

/** What somebody did with a video, and the counters that it moves. */
const COUNTERS = {
  watchVideo: { dailyProgress: 'watchVideos', weeklyProgress: 'watchVideos' },
  like: { dailyProgress: 'likes' },
  comment: { dailyProgress: 'comments', weeklyProgress: 'comments' },
  share: { dailyProgress: 'shares' },
  uploadVideo: { weeklyProgress: 'uploadVideos' },
} as const;

/**
 * Counts towards the signed-in person's missions. It never fails, and nobody should wait for it.
 * Periods that have ended begin anew first, else opening the missions would throw away what was just counted.
 */
export async function updateMissionProgress(event: keyof typeof COUNTERS): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid) return;
  const user = doc(db, 'users', uid);
  try {
    await runTransaction(db, async (transaction) => {
      const stored = (await transaction.get(user)).data();
      if (!stored) return;
      const reset = missionReset(stored);
      const begun: UserFields = { ...stored, ...reset };
      const counted = Object.entries(COUNTERS[event]).map(([period, counter]) => {
        const progress = isFields(begun[period]) ? begun[period] : {};
        return [period, { ...progress, [counter]: (Number(progress[counter]) || 0) + 1 }];
      });
      transaction.update(user, { ...reset, ...Object.fromEntries(counted) });
    });
  } catch (error) {
    console.warn('MISSION PROGRESS ERROR:', errorCode(error));
  }
}
