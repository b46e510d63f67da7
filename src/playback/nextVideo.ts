import { firstFilled } from '@/records/fields';
import { TITLES, titleOf } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { getVideoThumbnail } from './playbackItem';

/** A stored video, or an item that names it by `videoId`. */
type Fields = (Partial<VideoRecord> & { readonly videoId?: unknown }) | null | undefined;

/* How every place that announces the next video reads its record. */

/** Part of these readers' interface; no screen needs it yet. */
export function getNextVideoId(record: Fields): string {
  return firstFilled(record, ['id', 'videoId', 'uid']);
}

export function getNextVideoTitle(record: Fields): string {
  return titleOf(record, TITLES.nextVideo).replace(/\s+/g, ' ') || 'Korvex';
}

export function getNextVideoThumbnail(record: Fields): string {
  return getVideoThumbnail(record);
}
