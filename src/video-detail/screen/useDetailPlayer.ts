import { useIsFocused } from 'expo-router';
import { type RefObject, useEffect, useMemo, useRef } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import type { Place } from '@/playback/own-player/playbackState';
import { type PlaybackItem, playbackAddress, sourceKey } from '@/playback/playbackItem';
import { useOwnPlayer, useVideo } from '@/playback/VideoProvider';
import type { VideoRecord } from '@/records/video';
import { canSeeContent, contentOwnerId } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { creatorNameOf } from '../creator/videoAuthor';
import { useNextVideos } from '../next-videos/useNextVideos';
import { videoMetadata } from '../video/videoMetadata';
import type { PagePhase } from './useMinimizeDrag';

const GOING: readonly PagePhase[] = ['leaving', 'moving', 'closing'];

interface Options {
  id: string;
  record: VideoRecord | null;
  isUnavailable: boolean;
  creatorName: string;
  phase: RefObject<PagePhase>;
  /** The player has gone on through its queue: the page follows. */
  onQueueMoved: (id: string) => void;
}

/** Keeps the page and the one player on the same video, and tells what may come before and after it. */
export function useDetailPlayer({ id, record, isUnavailable, creatorName, phase, onQueueMoved }: Options) {
  const own = useOwnPlayer();
  const { video: item, mode, quality, initialLoading, loadedKey, hasFailed, trackAvailability } = useVideo();
  const isActive = useAppActive();
  const isFocused = useIsFocused();
  const safety = useSafetyPreferences();
  const video = useMemo(() => playbackItemOf(id, record), [id, record]);
  const holdsVideo = id !== '' && item?.id === id;
  /** The video that the player last had for this page, and where it was left when another page came on top. */
  const last = useRef<{ id: string; left?: Place }>({ id: '' });

  // The page in front decides what plays.
  useEffect(() => {
    if (!isFocused || GOING.includes(phase.current)) return;
    const { left } = last.current;
    const hadVideo = last.current.id === id;
    if (isUnavailable) {
      own.close();
    } else if (holdsVideo) {
      last.current = { id };
      if ((mode === 'mini' || mode === 'covered') && phase.current === 'open') own.expand();
    } else if (item && hadVideo && !left) {
      // The player has gone on through its queue, perhaps in the background.
      if (isActive) onQueueMoved(item.id);
    } else if (video?.videoUri) {
      own.setVideo(video, hadVideo ? left : undefined);
    } else {
      // The former video can't be seen or stopped here.
      own.cover();
    }
  }, [own, phase, id, video, item, holdsVideo, mode, isFocused, isActive, isUnavailable, onQueueMoved]);

  // The address that failed may be one from the last visit, which the fresh record has replaced.
  const fresh = video?.videoUri ?? '';
  const isOutdated = holdsVideo && hasFailed && fresh !== '' && fresh !== playbackAddress(item, quality);
  useEffect(() => {
    if (isOutdated && isFocused && item) own.setVideo({ ...item, videoUri: fresh });
  }, [own, isOutdated, isFocused, item, fresh]);

  // Only when another page comes on top: one further up may show the same video.
  useEffect(() => {
    if (isFocused || phase.current !== 'open' || own.state.get().video?.id !== id) return;
    last.current = { id, left: own.cover() };
  }, [own, phase, id, isFocused]);

  const { nextVideos, related, upNext } = useNextVideos(record);
  const playlistId = item?.playlistId;
  const queue = useMemo(() => nativePlaybackQueue(upNext, id), [upNext, id]);
  const preparedNextVideo: PlaybackItem | undefined = useMemo(
    () => (playlistId ? undefined : queue.find((entry) => canSeeContent(entry, safety))),
    [playlistId, queue, safety],
  );
  useEffect(() => {
    // Until the list is there, the player keeps the queue it has.
    if (holdsVideo && !playlistId && nextVideos.length > 0) own.setPlaybackQueue(id, queue);
  }, [own, id, holdsVideo, playlistId, nextVideos, queue]);

  const currentSource = playbackAddress(item, quality);
  const isLoaded = holdsVideo && !initialLoading && loadedKey === sourceKey(item, quality);
  return {
    own,
    holdsVideo,
    isLoaded,
    hasFailed: holdsVideo && hasFailed,
    related,
    preparedNextVideo,
    trackAvailability,
    shown: {
      playbackUri: video?.videoUri || (holdsVideo ? currentSource : ''),
      title: video?.title || (holdsVideo && item?.title) || 'Korvex',
      creatorName: creatorName || (holdsVideo && item?.creatorName) || '',
    },
  };
}

function playbackItemOf(id: string, record: VideoRecord | null): PlaybackItem | null {
  if (!record) return null;
  const { playbackUri, videoTitle, videoThumbnail } = videoMetadata(record);
  const thumbnail = videoThumbnail && { thumbnail: videoThumbnail };
  const author = { userId: contentOwnerId(record), creatorName: creatorNameOf(record) };
  return { id, ...author, title: videoTitle, videoUri: playbackUri, duration: record.duration, ...thumbnail };
}
