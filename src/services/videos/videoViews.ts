import { doc, FieldPath, increment, updateDoc } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { normalizeSearchText } from '@/records/searchText';
import type { StoredRecord } from '@/records/storedRecord';
import { auth, db } from '@/shell/backend/firebase';
import { updateMissionProgress } from '../missions/missionProgress';

/** Counts a view of the video, then towards the interests and the missions of who watches it. */
export async function countVideoView(video: StoredRecord): Promise<void> {
  await updateDoc(doc(db, 'publicaciones', video.id), { views: increment(1) });
  await countInterest(video);
  await updateMissionProgress('watchVideo');
}

async function countInterest({ category, categoria }: StoredRecord): Promise<void> {
  const uid = auth.currentUser?.uid;
  const name = normalizeSearchText(category ?? categoria);
  if (!uid || !name) return;
  // Its author chose the category: joined by a dot, "musica.x" would replace the counter by a map.
  const counter = new FieldPath('interests', name === 'music' ? 'musica' : name);
  try {
    await updateDoc(doc(db, 'users', uid), counter, increment(1));
  } catch (error) {
    console.warn('VIDEO INTEREST ERROR:', errorCode(error));
  }
}
