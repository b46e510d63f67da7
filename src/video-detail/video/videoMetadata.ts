import { uiText } from '@/i18n/uiText';
import { getVideoThumbnail } from '@/playback/playbackItem';
import { isPrivateStorageUri } from '@/records/displayImage';
import { firstPresentIn } from '@/records/fields';
import { addressOf, TITLES } from '@/records/readers';
import { isRestricted, reviewStateOf } from '@/records/reviewState';
import type { VideoRecord } from '@/records/video';

/** Empty until the first approval, and after staff have taken the video down. */
function playableAddress(video: VideoRecord | null): string {
  const address = addressOf(video);
  return !video || isRestricted(reviewStateOf(video)) || isPrivateStorageUri(address) ? '' : address;
}

/** What the player is given of a record. */
export function videoMetadata(video: VideoRecord | null) {
  const title = firstPresentIn(video, TITLES.player).replace(/\s+/g, ' ');
  return {
    playbackUri: playableAddress(video),
    videoTitle: title || (video ? uiText('Reproduciendo en Korvex') : 'Korvex'),
    videoThumbnail: getVideoThumbnail(video),
  };
}
