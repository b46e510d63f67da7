import { uiText } from '@/i18n/uiText';
import { getVideoThumbnail } from '@/playback/playbackItem';
import { firstPresent } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';

/** What the player is given of a record. */
export function videoMetadata(video: StoredRecord | null) {
  const fields: Partial<StoredRecord> = video ?? {};
  const { compressedVideo, videoUrl, video_url, video: file, videoPath } = fields;
  const { title, text, name, videoTitle, caption, description } = fields;
  const words = firstPresent(title, text, name, videoTitle, caption, description).replace(/\s+/g, ' ');
  return {
    playbackUri: firstPresent(compressedVideo, videoUrl, video_url, file, videoPath),
    videoTitle: words || (video ? uiText('Reproduciendo en Korvex') : 'Korvex'),
    videoThumbnail: getVideoThumbnail(fields),
  };
}
