import { firstFilled } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { getVideoThumbnail } from './playbackItem';

type Fields = Partial<StoredRecord> | null | undefined;

/* How every place that announces the next video reads its record. */

export function getNextVideoId(record: Fields): string {
  return firstFilled(record, ['id', 'videoId', 'uid']);
}

export function getNextVideoTitle(record: Fields): string {
  const title = firstFilled(record, ['text', 'title', 'name', 'videoTitle', 'caption', 'description']);
  return title.replace(/\s+/g, ' ') || 'Korvex';
}

export function getNextVideoThumbnail(record: Fields): string {
  return getVideoThumbnail(record);
}
