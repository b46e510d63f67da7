import { useCallback, useEffect, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { useStore } from '@/state/Store';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import { toMillis } from '../own-player/playbackState';
import { playbackAddress, sourceKey } from '../playbackItem';
import { WatchEvents } from './WatchEvents';

/** A seek never lands closer than this to the end. */
const END_GAP = 100;
/** Play this close to the end starts over. */
const REPLAY_WINDOW = 300;

interface EngineOptions {
  /** Called once a second of the source has played. If it rejects, it is called again. */
  onView?: () => unknown;
  /** The source has ended. */
  onFinish?: () => unknown;
  /** Another player has the screen: this one stays paused. */
  suppressed: boolean;
}

/** The state and the commands that one player view needs. */
export function useVideoPlaybackEngine(own: OwnPlayer, { onView, onFinish, suppressed }: EngineOptions) {
  const { player } = own;
  const state = useStore(own.state);
  const currentSource = playbackAddress(state.video, state.quality);
  const key = sourceKey(state.video, state.quality);
  const [events] = useState(() => new WatchEvents());
  // The shared player keeps a rate that was chosen on an earlier page.
  const [speed, setSpeed] = useState(() => player.playbackRate);

  useEffect(() => {
    events.onView = onView;
    events.onFinish = onFinish;
  });
  useEffect(
    () => () => {
      events.onView = undefined;
      events.onFinish = undefined;
    },
    [events],
  );
  useEffect(() => {
    if (key) events.restart();
  }, [events, key]);

  const isLoaded = !state.initialLoading && key !== '' && state.loadedKey === key;
  useEffect(() => {
    if (isLoaded && key) events.expectEnd();
  }, [events, isLoaded, key]);

  useEffect(() => {
    // Ignore late events of the previous source.
    const isCurrent = () => own.state.get().loadedKey === key;
    const subscriptions = [
      player.addListener('timeUpdate', ({ currentTime }) => {
        if (isCurrent()) events.watched(toMillis(currentTime), toMillis(player.duration), player.playing);
      }),
      player.addListener('playToEnd', () => {
        if (isCurrent()) events.ended();
      }),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [own, player, events, key]);

  useEffect(() => {
    if (!suppressed) return;
    own.pause();
    const subscription = player.addListener('playingChange', ({ isPlaying }) => isPlaying && own.pause());
    return () => subscription.remove();
  }, [own, player, suppressed]);

  const seekTo = useCallback(
    (millis: number) => {
      const duration = toMillis(player.duration);
      const target = duration > 0 ? Math.min(millis, Math.max(0, duration - END_GAP)) : millis;
      if (duration === 0 || target < duration - REPLAY_WINDOW) events.expectEndAgain();
      own.seekTo(target);
    },
    [own, player, events],
  );

  const togglePlayPause = useCallback(() => {
    if (suppressed || own.state.get().isPlaying) {
      own.pause();
      return;
    }
    const duration = toMillis(player.duration);
    if (duration > 0 && toMillis(player.currentTime) >= duration - REPLAY_WINDOW) {
      events.expectEndAgain();
      own.seekTo(0);
    }
    own.play();
  }, [own, player, events, suppressed]);

  const setPlaybackSpeed = useCallback(
    (rate: number) => {
      const wanted = Math.min(4, Math.max(0.25, rate || 1));
      setSpeed(wanted);
      try {
        player.playbackRate = wanted;
      } catch (error) {
        logFailure('SPEED', error);
      }
    },
    [player],
  );

  return {
    own,
    currentSource,
    sourceKey: key,
    quality: state.quality,
    speed,
    isPlaying: state.isPlaying,
    initialLoading: state.initialLoading,
    isBuffering: state.isBuffering,
    hasFailed: state.hasFailed,
    setQuality: own.setQuality,
    togglePlayPause,
    seekTo,
    setPlaybackSpeed,
  };
}

export type PlaybackEngine = ReturnType<typeof useVideoPlaybackEngine>;
