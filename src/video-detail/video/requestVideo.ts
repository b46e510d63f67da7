import { doc, getDoc } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { isFields } from '@/records/fields';
import { isRecordId } from '@/records/recordId';
import type { StoredRecord } from '@/records/storedRecord';
import { withDeadline } from '@/services/deadline';
import { recordOf } from '@/services/readRecord';
import { uidOf, userHandle, userName } from '@/services/userRecord';
import { db } from '@/shell/backend/firebase';
import { RecentCache } from './RecentCache';

const READ_TIMEOUT = 12_000;

export interface VideoAuthor {
  /** Empty until it is known. */
  name: string;
  /** What stands after "@". */
  handle: string;
  verified: boolean;
  avatar: string;
  followers: number;
}

const authors = new RecentCache<VideoAuthor>(100);

export function videoReadDeadline<T>(read: Promise<T>, ms = READ_TIMEOUT): Promise<T> {
  return withDeadline(read, ms, 'video-read-timeout');
}

/** Reads that overlap share one request. */
function shared<T>(read: (key: string) => Promise<T>): (key: string) => Promise<T> {
  const running = new Map<string, Promise<T>>();
  return (key) => {
    const request = running.get(key) ?? read(key).finally(() => running.delete(key));
    running.set(key, request);
    return request;
  };
}

/** Null for a video that doesn't exist, is hidden, or that this person may not see. Fails when nobody can tell. */
export const requestVideo = shared(async (id: string): Promise<StoredRecord | null> => {
  if (!isRecordId(id)) return null;
  try {
    const snapshot = await videoReadDeadline(getDoc(doc(db, 'publicaciones', id)));
    // The device's own cache knows nothing of what it has never seen.
    if (!snapshot.exists() && snapshot.metadata.fromCache) throw new Error('video-read-offline');
    const { videoHidden, moderation } = snapshot.data() ?? {};
    const isHidden = videoHidden === true || (isFields(moderation) && moderation.status === 'hidden');
    return snapshot.exists() && !isHidden ? recordOf(snapshot) : null;
  } catch (error) {
    if (errorCode(error) === 'permission-denied') return null;
    throw error;
  }
});

export const requestAuthor = shared(async (uid: string): Promise<VideoAuthor | null> => {
  if (!isRecordId(uid)) return null;
  const known = authors.get(uid);
  if (known) return known;
  const snapshot = await videoReadDeadline(getDoc(doc(db, 'users', uid)));
  if (!snapshot.exists()) return null;
  const author = authorOf(snapshot.data());
  authors.set(uid, author);
  return author;
});

/** For when their number of followers has changed. */
export function forgetAuthor(uid: string): void {
  authors.delete(uid);
}

/** Whose video it is; empty when the record doesn't say. */
export function authorUid({ userRef, ...video }: StoredRecord): string {
  const user = isFields(video.user) ? video.user : {};
  const given = [video.userId, video.userUid, video.uid, video.ownerId, user.uid, user.id];
  return uidOf(userRef) || uidOf(given.find((value) => value !== undefined && value !== null));
}

/** What a record says of its author, be it a person's own record or the copy that a video carries. */
export function authorOf(fields: Readonly<Record<string, unknown>>): VideoAuthor {
  const { photo_url, photoURL, avatar, profileImage, profile_image } = fields;
  const picture = [photo_url, photoURL, avatar, profileImage, profile_image].find((value) => value != null);
  return {
    name: userName(fields),
    handle: userHandle(fields),
    verified: fields.verified === true || fields.isVerified === true,
    avatar: String(picture ?? '').trim(),
    followers: followerCount(fields),
  };
}

function followerCount({ followersCount, followers }: Readonly<Record<string, unknown>>): number {
  const counts = [followersCount, Array.isArray(followers) ? followers.length : followers];
  const count = counts
    .filter((value) => value !== undefined)
    .map(Number)
    .find(Number.isFinite);
  return Math.max(0, count ?? 0);
}
