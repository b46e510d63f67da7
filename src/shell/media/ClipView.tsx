import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { MediaView } from '@/platform/video/MediaView';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import type { MediaPlayer, MediaSource } from '@/platform/video/mediaPlayer.types';
import { useLatest } from '@/state/useLatest';

/** Players also stop for a moment by themselves, as where a clip starts over. A call lasts longer. */
const SETTLING_MS = 1000;

export interface ClipHandle {
  /** A clip that is `playing` plays on from there, even if it had reached its end. */
  seekTo(seconds: number): void;
  position(): number;
}

/** All times are seconds. */
export interface ClipViewProps extends Pick<MediaSource, 'uri' | 'cachePolicy'> {
  playing: boolean;
  muted?: boolean;
  loop?: boolean;
  /** The pitch is kept. */
  rate?: number;
  /** 0 to 1. */
  volume?: number;
  /** Where a new address starts. */
  startAt?: number;
  fit?: 'contain' | 'cover';
  /** Shows the platform's own buttons. */
  controls?: boolean;
  /** The time between two `onProgress` calls. */
  progressEvery?: number;
  /** Width and height are 0 where the platform doesn't tell them. */
  onLoad?: (clip: { duration: number; width: number; height: number }) => void;
  onFirstFrame?: () => void;
  onProgress?: (seconds: number) => void;
  onEnd?: () => void;
  onError?: () => void;
  /**
   * Something else has stopped the clip, such as a call, or the browser refuses to play it. Set `playing` to false, and to
   * true at a tap.
   */
  onBlocked?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ClipHandle>;
}

/** Plays a clip or a sound for as long as it is mounted, apart from the app's main player: shorts, stories, previews. */
export function ClipView(props: ClipViewProps) {
  const [player, setPlayer] = useState<MediaPlayer | null>(null);
  useEffect(() => {
    const created = createMediaPlayer();
    setPlayer(created);
    return () => created.release();
  }, []);
  return player && <Clip {...props} player={player} />;
}

function Clip({ player, ...props }: ClipViewProps & { player: MediaPlayer }) {
  const { uri, playing, muted = false, loop = false, rate = 1, volume = 1, progressEvery = 0.25 } = props;
  const latest = useLatest(props);
  const [loadedUri, setLoadedUri] = useState('');

  useImperativeHandle(
    props.ref,
    () => ({
      seekTo(seconds) {
        player.currentTime = seconds;
        // Without asking whether it plays: an iPhone may tell of the end before it tells that it has stopped there.
        if (latest.current.playing) player.play().catch(() => latest.current.onBlocked?.());
      },
      position: () => player.currentTime,
    }),
    [player],
  );

  useEffect(() => {
    Object.assign(player, { muted, loop, volume, playbackRate: rate, timeUpdateEventInterval: progressEvery });
  }, [player, muted, loop, volume, rate, progressEvery]);

  useEffect(() => {
    let hasLoaded = false;
    let hasEnded = false;
    // A load that fails both rejects and changes the status.
    const fail = () => {
      if (!hasEnded) latest.current.onError?.();
      hasEnded = true;
    };
    const subscriptions = [
      player.addListener('sourceLoad', ({ duration }) => {
        // An iPhone tells it also of a clip that has failed. It may load that one again by itself.
        if (player.status === 'error') return;
        hasLoaded = true;
        const { startAt = 0, onLoad } = latest.current;
        if (startAt > 0) player.currentTime = startAt;
        setLoadedUri(uri);
        onLoad?.({ duration, ...player.videoSize });
      }),
      player.addListener('statusChange', ({ status }) => status === 'error' && fail()),
      player.addListener('timeUpdate', ({ currentTime }) => latest.current.onProgress?.(currentTime)),
      // On Android a player without a source is at its end already.
      player.addListener('playToEnd', () => hasLoaded && latest.current.onEnd?.()),
    ];
    player.replaceAsync({ uri, cachePolicy: latest.current.cachePolicy }).catch(fail);
    return () => {
      hasEnded = true;
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, uri]);

  const plays = playing && loadedUri === uri;
  useEffect(() => {
    if (!plays) return player.pause();
    const tellBlocked = () => latest.current.onBlocked?.();
    let settling: ReturnType<typeof setTimeout>;
    const subscription = player.addListener('playingChange', () => {
      clearTimeout(settling);
      settling = setTimeout(() => player.isHeldUp && tellBlocked(), SETTLING_MS);
    });
    player.play().catch(tellBlocked);
    return () => {
      clearTimeout(settling);
      subscription.remove();
    };
  }, [player, plays]);

  const { fit, controls, onFirstFrame, style } = props;
  return <MediaView player={player} moves fit={fit} controls={controls} onFirstFrame={onFirstFrame} style={style} />;
}
