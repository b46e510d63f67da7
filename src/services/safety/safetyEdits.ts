import { arrayUnion } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { isRecordId } from '@/records/recordId';
import { auth } from '@/shell/backend/firebase';
import { recordAt } from '../data/records';
import { writeNow } from '../data/writeNow';
import { safetyRequest } from './safetyRequest';
import { editSafetyList } from './safetyStore';

/** Blocks an account, or lifts the block. */
export function blockVeskUser(uid: string, blocked = true, reason?: string): Promise<void> {
  return editSafetyList({ list: 'blockedUsers', id: uid, wanted: blocked }, () =>
    safetyRequest({ action: 'block', uid, blocked, ...(reason ? { reason } : {}) }),
  );
}

export function hideYouTubeVideo(id: string, hidden = true): Promise<void> {
  return editSafetyList({ list: 'hiddenYouTubeVideos', id: id.replace(/^youtube:/, ''), wanted: hidden }, () =>
    safetyRequest({ action: 'externalPreference', kind: 'video', id, hidden }),
  );
}

export function hideYouTubeChannel(id: string, hidden = true): Promise<void> {
  return editSafetyList({ list: 'hiddenYouTubeChannels', id, wanted: hidden }, () =>
    safetyRequest({ action: 'externalPreference', kind: 'channel', id, hidden }),
  );
}

/** Permanently hides a Korvex video from the user's lists. */
export async function hideVeskVideo(id: string): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error('report-login-required');
  if (!isRecordId(id)) throw new Error('invalid-video-id');
  const record = recordAt(COLLECTIONS.users, uid, 'videoPreferences', 'main');
  await editSafetyList({ list: 'hiddenVeskVideos', id, wanted: true }, () =>
    writeNow((transaction) => transaction.set(record, { hiddenVeskVideos: arrayUnion(id) }, { merge: true })),
  );
}
