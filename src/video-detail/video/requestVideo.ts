import { COLLECTIONS } from '@/records/collections';
import type { VideoRecord } from '@/records/video';
import { isWithdrawn } from '@/records/withdrawn';
import { withDeadline } from '@/services/data/deadline';
import { readRecord } from '@/services/data/readRecord';
import { joinCalls } from '@/state/joinCalls';

export const READ_TIMEOUT_MS = 12_000;

export type FoundVideo = VideoRecord & { readonly sourceCollection?: string };

export function videoReadDeadline<T>(read: Promise<T>): Promise<T> {
  return withDeadline(read, READ_TIMEOUT_MS, 'video-read-timeout');
}

/** Null for a video that doesn't exist, is withdrawn, or that the user may not read. Rejects when the read fails. */
export const requestVideo = joinCalls(async (id): Promise<FoundVideo | null> => {
  const video = await videoReadDeadline(readVideo(id));
  return video && !isWithdrawn(video) ? video : null;
});

async function readVideo(id: string): Promise<FoundVideo | undefined> {
  for (const sourceCollection of [COLLECTIONS.videos, COLLECTIONS.olderVideos]) {
    const video = await readRecord(sourceCollection, id);
    if (video) return { ...video, sourceCollection };
  }
  return undefined;
}

/** Whether `requestVideo` found it in the older collection, which is only read. */
export function isOlderVideo(video: FoundVideo | null): boolean {
  return video?.sourceCollection === COLLECTIONS.olderVideos;
}
