import { doc, runTransaction } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf, numberOf } from '@/records/fields';
import { auth, db } from '@/shell/backend/firebase';
import type { UserFields } from '../people/userRecord';
import { missionReset } from './missionPeriods';

/** The counters that each event increments. */
const COUNTERS = {
  watchVideo: { dailyProgress: 'watchVideos', weeklyProgress: 'watchVideos' },
  like: { dailyProgress: 'likes' },
  comment: { dailyProgress: 'comments', weeklyProgress: 'comments' },
  share: { dailyProgress: 'shares' },
  uploadVideo: { weeklyProgress: 'uploadVideos' },
} as const;

/**
 * Counts an event towards the user's missions. Never rejects, and callers need not wait for it.
 * Expired periods are reset first; otherwise the missions screen would reset them later and lose this count.
 */
export async function updateMissionProgress(event: keyof typeof COUNTERS): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid) return;
  const user = doc(db, COLLECTIONS.users, uid);
  try {
    await runTransaction(db, async (transaction) => {
      const stored = (await transaction.get(user)).data();
      if (!stored) return;
      const reset = missionReset(stored);
      const begun: UserFields = { ...stored, ...reset };
      const counted = Object.entries(COUNTERS[event]).map(([period, counter]) => {
        const progress = fieldsOf(begun[period]);
        return [period, { ...progress, [counter]: numberOf(progress[counter]) + 1 }];
      });
      transaction.update(user, { ...reset, ...Object.fromEntries(counted) });
    });
  } catch (error) {
    logFailure('MISSION PROGRESS', error);
  }
}
