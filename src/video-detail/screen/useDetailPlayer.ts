import { useIsFocused } from 'expo-router';
import { type RefObject, useEffect, useMemo, useState } from 'react';
import { useAppActive } from '@/platform/device/appLifecycle';
import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import { type PlaybackItem, playbackAddress, sourceKey } from '@/playback/playbackItem';
import { useOwnPlayer, useVideo } from '@/playback/VideoProvider';
import type { VideoRecord } from '@/records/video';
import { canSeeContent } from '@/services/safety/safetyFilter';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import { useNextVideos } from '../next-videos/useNextVideos';
import { videoMetadata } from '../video/videoMetadata';
import type { PagePhase } from './useMinimizeDrag';

const GOING: readonly PagePhase[] = ['leaving', 'moving', 'closing'];

interface Options {
  id: string;
  record: VideoRecord | null;
  creatorName: string;
  phase: RefObject<PagePhase>;
  /** The player has gone on through its queue: the page follows. Without it the page stays, and catches up later. */
  onQueueMoved?: (id: string) => void;
}

/** Gives the page's video to the one player, and tells what may come before and after it. */
export function useDetailPlayer({ id, record, creatorName, phase, onQueueMoved }: Options) {
  const own = useOwnPlayer();
  const { video: item, mode, quality, initialLoading, loadedKey, hasFailed, trackAvailability } = useVideo();
  const isActive = useAppActive();
  const isFocused = useIsFocused();
  const safety = useSafetyPreferences();
  const { playbackUri, videoTitle, videoThumbnail } = videoMetadata(record);
  const holdsVideo = id !== '' && item?.id === id;
  // If the queue had left this video before its page was opened, the user wants to see it again.
  const [foundItem] = useState(item);
  const hasMovedOn = !holdsVideo && item !== foundItem && item?.queueAdvanced === true && item.queueFromId === id;

  useEffect(() => {
    // A page that lies under another one, or makes room for one, leaves the player to that one.
    if (!isFocused || !playbackUri || GOING.includes(phase.current)) return;
    if (!holdsVideo && !hasMovedOn) {
      const thumbnail = videoThumbnail && { thumbnail: videoThumbnail };
      own.setVideo({ id, title: videoTitle, creatorName, videoUri: playbackUri, ...thumbnail });
    }
  }, [own, phase, id, isFocused, holdsVideo, hasMovedOn, playbackUri, videoTitle, creatorName, videoThumbnail]);

  // A video without an address replaces the previous one too, which would otherwise play on unseen.
  const hasNothingToPlay = record !== null && !playbackUri && !holdsVideo && !hasMovedOn;
  useEffect(() => {
    if (hasNothingToPlay && isFocused && !GOING.includes(phase.current)) own.close();
  }, [own, phase, hasNothingToPlay, isFocused]);

  // The author's name may come after the video.
  useEffect(() => {
    if (!holdsVideo || !isFocused || !creatorName) return;
    if (item && item.creatorName !== creatorName) own.setVideo({ ...item, creatorName });
  }, [own, holdsVideo, isFocused, item, creatorName]);

  useEffect(() => {
    if (holdsVideo && isActive && item?.queueAdvanced) {
      own.setVideo({ ...item, queueAdvanced: false, queueFromId: null });
    }
  }, [own, holdsVideo, isActive, item]);

  useEffect(() => {
    if (holdsVideo && isFocused && mode === 'mini' && phase.current === 'open') own.expand();
  }, [own, phase, holdsVideo, isFocused, mode]);

  // When another page opens on top, the video continues in the mini bar. Only at that moment: a page further up may
  // show the same video.
  useEffect(() => {
    if (!isFocused && own.state.get().video?.id === id && phase.current === 'open') own.minimize();
  }, [own, phase, id, isFocused]);

  const movedTo = hasMovedOn && isActive && isFocused ? item?.id : undefined;
  useEffect(() => {
    if (movedTo && !GOING.includes(phase.current)) onQueueMoved?.(movedTo);
  }, [phase, movedTo, onQueueMoved]);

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
      playbackUri: playbackUri || (holdsVideo ? currentSource : ''),
      title: record ? videoTitle : (holdsVideo && item?.title) || 'Korvex',
      creatorName: creatorName || (holdsVideo && item?.creatorName) || '',
    },
  };
}
