import { appActivity } from '@/platform/device/appLifecycle';
import type { MediaPlayer, MediaSource } from '@/platform/video/mediaPlayer.types';
import { activateVideoAudioSession } from '../audioSession';
import { type PlaybackItem, playbackAddress, type VideoQuality } from '../playbackItem';

const TIME_UPDATE_SECONDS = 0.5;

/** Applies the fixed settings to a native player. The playback rate stays as the user set it. */
export function applySettings(player: MediaPlayer): void {
  try {
    player.loop = false;
    player.muted = false;
    player.staysActiveInBackground = true;
    player.showNowPlayingNotification = true;
    player.timeUpdateEventInterval = TIME_UPDATE_SECONDS;
  } catch {
    // They are applied again with the next load.
  }
}

/** Activates the audio session before playing. In the background it has to be asked for every time. */
export function requestSound(): Promise<void> {
  return activateVideoAudioSession({ force: appActivity() === 'background' });
}

/** The address of an item, with what the system's media controls show for it. */
export function mediaSourceOf(item: PlaybackItem, quality: VideoQuality, author = item.creatorName): MediaSource {
  const { title, thumbnail } = item;
  const metadata = {
    title: title || 'Korvex',
    artist: author || 'Korvex',
    ...(thumbnail && { artwork: thumbnail }),
  };
  return { uri: playbackAddress(item, quality), metadata };
}
