import { arrayRemove, arrayUnion } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { isFields, listOf } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import { readOnServer } from '../data/readOnServer';
import { recordAt } from '../data/records';
import { unlessDone } from '../data/unlessDone';
import { updateMissionProgress } from '../missions/missionProgress';
import { onUserChange, requireSignedIn } from '../session';
import { commitVideoEngagement } from './likeNotification';

/** Videos whose like has already counted towards the missions: each counts once. */
const counted = new Set<string>();
onUserChange(() => counted.clear());

export function likersOf({ likedBy }: VideoRecord): readonly unknown[] {
  return listOf(likedBy);
}

/** `likedBy` holds references to users, in older records their uids. */
function isEntryOf(uid: string, entry: unknown): boolean {
  return entry === uid || (isFields(entry) && entry.id === uid);
}

export function isLikedBy(uid: string, video: VideoRecord): boolean {
  return likersOf(video).some((entry) => isEntryOf(uid, entry));
}

/** A copy of the record with the user's like added or removed. */
export function withLike(video: VideoRecord, uid: string, liked: boolean): VideoRecord {
  const others = likersOf(video).filter((entry) => !isEntryOf(uid, entry));
  return { ...video, likedBy: liked ? [...others, recordAt(COLLECTIONS.users, uid)] : others };
}

/** Stores the signed-in person's like, or takes it back. */
export async function storeVideoLike(video: VideoRecord, liked: boolean, forMissions = true): Promise<void> {
  const uid = requireSignedIn();
  const person = recordAt(COLLECTIONS.users, uid);
  const record = recordAt(COLLECTIONS.videos, video.id);
  const likedBy = liked ? arrayUnion(person) : arrayRemove(person, uid);
  await unlessDone(
    commitVideoEngagement(record, { likedBy }, video, uid, liked),
    async () => isLikedBy(uid, (await readOnServer(record)) ?? { id: video.id }) === liked,
  );
  if (!liked || !forMissions || counted.has(video.id)) return;
  counted.add(video.id);
  void updateMissionProgress('like');
}
