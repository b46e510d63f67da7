import { doc, FieldPath, increment, updateDoc } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { normalizeSearchText } from '@/records/searchText';
import type { StoredRecord } from '@/records/storedRecord';
import { auth, db } from '@/shell/backend/firebase';
import { updateMissionProgress } from '../missions/missionProgress';

/** Counts a view on the video, then in the user's interests and missions. */
export async function countVideoView(video: StoredRecord): Promise<void> {
  await updateDoc(doc(db, COLLECTIONS.videos, video.id), { views: increment(1) });
  await countInterest(video);
  await updateMissionProgress('watchVideo');
}

async function countInterest({ category, categoria }: StoredRecord): Promise<void> {
  const uid = auth.currentUser?.uid;
  const name = normalizeSearchText(category ?? categoria);
  if (!uid || !name) return;
  // The author chose the category. In a dotted path, "musica.x" would replace the counter with a map.
  const counter = new FieldPath('interests', name === 'music' ? 'musica' : name);
  try {
    await updateDoc(doc(db, COLLECTIONS.users, uid), counter, increment(1));
  } catch (error) {
    logFailure('VIDEO INTEREST', error);
  }
}
