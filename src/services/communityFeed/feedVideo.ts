import { firstPresent } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';

/** The video's address. The first field that is present wins even when empty, which means that it isn't ready. */
export function feedVideoAddress({ compressedVideo, videoUrl, video_url, videoPath, video }: StoredRecord): string {
  return firstPresent(compressedVideo, videoUrl, video_url, videoPath, video);
}

export function feedVideoThumbnail(record: StoredRecord): string {
  const { thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, imageUrl, cover } = record;
  return firstPresent(thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, imageUrl, cover);
}
