import { FieldPath, increment, updateDoc } from 'firebase/firestore';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { normalizeSearchText } from '@/records/searchText';
import type { VideoRecord } from '@/records/video';
import { auth } from '@/shell/backend/firebase';
import { recordAt } from '../data/records';
import { updateMissionProgress } from '../missions/missionProgress';

/** Counts a view on the video, then in the user's interests and missions. */
export async function countVideoView(video: VideoRecord): Promise<void> {
  await updateDoc(recordAt(COLLECTIONS.videos, video.id), { views: increment(1) });
  await countInterest(video);
  await updateMissionProgress('watchVideo');
}

async function countInterest({ category, categoria }: VideoRecord): Promise<void> {
  const uid = auth.currentUser?.uid;
  const name = normalizeSearchText(category ?? categoria);
  if (!uid || !name) return;
  // The author chose the category. In a dotted path, "musica.x" would replace the counter with a map.
  const counter = new FieldPath('interests', name === 'music' ? 'musica' : name);
  try {
    await updateDoc(recordAt(COLLECTIONS.users, uid), counter, increment(1));
  } catch (error) {
    logFailure('VIDEO INTEREST', error);
  }
}
