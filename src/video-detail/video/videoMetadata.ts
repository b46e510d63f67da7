import { uiText } from '@/i18n/uiText';
import { getVideoThumbnail } from '@/playback/playbackItem';
import { firstPresentIn } from '@/records/fields';
import { addressOf, TITLES } from '@/records/readers';
import type { VideoRecord } from '@/records/video';

/** What the player is given of a record. */
export function videoMetadata(video: VideoRecord | null) {
  const title = firstPresentIn(video, TITLES.player).replace(/\s+/g, ' ');
  return {
    playbackUri: addressOf(video),
    videoTitle: title || (video ? uiText('Reproduciendo en Korvex') : 'Korvex'),
    videoThumbnail: getVideoThumbnail(video),
  };
}
