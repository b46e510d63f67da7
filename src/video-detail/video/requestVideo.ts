import { COLLECTIONS } from '@/records/collections';
import type { VideoRecord } from '@/records/video';
import { isOpenTo } from '@/services/content/contentState';
import { withDeadline } from '@/services/data/deadline';
import { readRecord } from '@/services/data/readRecord';
import { filterAudience } from '@/services/safety/audience';
import { auth } from '@/shell/backend/firebase';
import { joinCalls } from '@/state/joinCalls';

export const READ_TIMEOUT_MS = 12_000;

export type FoundVideo = VideoRecord & { readonly sourceCollection?: string };

export function videoReadDeadline<T>(read: Promise<T>): Promise<T> {
  return withDeadline(read, READ_TIMEOUT_MS, 'video-read-timeout');
}

/** Null for a video that doesn't exist, is withdrawn, or that the user may not see. Rejects when the read fails. */
export const requestVideo = joinCalls((id) => videoReadDeadline(readVideo(id)));

async function readVideo(id: string): Promise<FoundVideo | null> {
  for (const sourceCollection of [COLLECTIONS.videos, COLLECTIONS.olderVideos]) {
    const record = await readRecord(sourceCollection, id);
    if (!record) continue;
    const [video] = isOpenTo(auth.currentUser?.uid, record) ? await filterAudience([record]) : [];
    return video ? { ...video, sourceCollection } : null;
  }
  return null;
}

/** Whether `requestVideo` found it in the older collection, which is only read. */
export function isOlderVideo(video: FoundVideo | null): boolean {
  return video?.sourceCollection === COLLECTIONS.olderVideos;
}
