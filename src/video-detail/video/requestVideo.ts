import { COLLECTIONS } from '@/records/collections';
import type { StoredRecord } from '@/records/storedRecord';
import { isWithdrawn } from '@/records/withdrawn';
import { withDeadline } from '@/services/data/deadline';
import { readRecord } from '@/services/data/readRecord';
import { joinCalls } from '@/state/joinCalls';

export const READ_TIMEOUT_MS = 12_000;

export function videoReadDeadline<T>(read: Promise<T>): Promise<T> {
  return withDeadline(read, READ_TIMEOUT_MS, 'video-read-timeout');
}

/** Null for a video that doesn't exist, is withdrawn, or that the user may not read. Rejects when the read fails. */
export const requestVideo = joinCalls(async (id): Promise<StoredRecord | null> => {
  const video = await videoReadDeadline(readRecord(COLLECTIONS.videos, id));
  return video && !isWithdrawn(video) ? video : null;
});
