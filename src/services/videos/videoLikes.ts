import { arrayRemove, arrayUnion, doc } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { isFields, listOf } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { db } from '@/shell/backend/firebase';
import { commitVideoEngagement } from '../activity/likeNotification';
import { updateMissionProgress } from '../missions/missionProgress';
import { onUserChange, requireSignedIn } from '../session';

/** Videos whose like has already counted towards the missions: each counts once. */
const counted = new Set<string>();
onUserChange(() => counted.clear());

export function likersOf({ likedBy }: StoredRecord): readonly unknown[] {
  return listOf(likedBy);
}

/** `likedBy` holds references to users, in older records their uids. */
function isEntryOf(uid: string, entry: unknown): boolean {
  return entry === uid || (isFields(entry) && entry.id === uid);
}

export function isLikedBy(uid: string, video: StoredRecord): boolean {
  return likersOf(video).some((entry) => isEntryOf(uid, entry));
}

/** A copy of the record with the user's like added or removed. */
export function withLike(video: StoredRecord, uid: string, liked: boolean): StoredRecord {
  const others = likersOf(video).filter((entry) => !isEntryOf(uid, entry));
  return { ...video, likedBy: liked ? [...others, doc(db, COLLECTIONS.users, uid)] : others };
}

/** Stores the signed-in person's like, or takes it back. */
export async function storeVideoLike(video: StoredRecord, liked: boolean, forMissions = true): Promise<void> {
  const uid = requireSignedIn();
  const person = doc(db, COLLECTIONS.users, uid);
  const likedBy = liked ? arrayUnion(person) : arrayRemove(person, uid);
  await commitVideoEngagement(doc(db, COLLECTIONS.videos, video.id), { likedBy }, video, uid, liked);
  if (!liked || !forMissions || counted.has(video.id)) return;
  counted.add(video.id);
  void updateMissionProgress('like');
}
