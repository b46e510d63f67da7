import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import { activateVideoAudioSession } from '@/playback/audioSession';
import type { ClipHandle, ClipViewProps } from '@/shell/media/ClipView';
import { fittedWindow, heldIn, type TrimWindow, withEnd, withStart } from './trimWindow';

/** This close to the window's end, the preview starts again. */
const END_MARGIN_MS = 120;
const LOAD_TIMEOUT_MS = 30_000;

export type Preview = ReturnType<typeof usePreview>;

/** Plays a video in a loop inside its trim window, and moves that window. Times are milliseconds. */
export function usePreview(asked: TrimWindow) {
  const clip = useRef<ClipHandle>(null);
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [duration, setDuration] = useState(0);
  const [window, setWindow] = useState(asked);
  const [position, setPosition] = useState(asked.start);
  const [playing, setPlaying] = useState(true);

  const pause = useCallback(() => setPlaying(false), []);
  const fail = useCallback((reason: string) => {
    logFailure('VIDEO EDITOR LOAD', reason);
    setStatus('failed');
  }, []);

  useFocusEffect(
    useCallback(() => {
      void activateVideoAudioSession();
      return pause;
    }, [pause]),
  );
  useEffect(() => onAppActivity((activity) => activity === 'background' && pause()), [pause]);
  useEffect(() => {
    if (status !== 'loading') return;
    const timer = setTimeout(() => fail('deadline-exceeded'), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [status, fail]);

  const jumpTo = (time: number) => {
    clip.current?.seekTo(time / 1000);
    setPosition(time);
  };
  const isAtEnd = (time: number) => time >= window.end - END_MARGIN_MS;
  const isPlaying = playing && status === 'ready';

  const clipProps: Partial<ClipViewProps> & { playing: boolean } = {
    ref: clip,
    playing: isPlaying,
    onLoad({ duration: seconds }) {
      if (seconds <= 0) return;
      const fitted = fittedWindow(window, seconds * 1000);
      setDuration(seconds * 1000);
      setWindow(fitted);
      setStatus('ready');
      jumpTo(fitted.start);
    },
    onProgress(seconds) {
      if (isPlaying && isAtEnd(seconds * 1000)) jumpTo(window.start);
      else setPosition(seconds * 1000);
    },
    onEnd: () => isPlaying && jumpTo(window.start),
    onError: () => fail('unplayable'),
    onBlocked: pause,
  };

  return {
    status,
    duration,
    window,
    position,
    isPlaying,
    /** For the `ClipView` that shows the video. */
    clipProps,
    pause,
    /** Where the player stands now. `position` may be a quarter of a second old. */
    exactPosition: () => heldIn(window, (clip.current?.position() ?? 0) * 1000),
    seek: (time: number) => jumpTo(heldIn(window, time)),
    togglePlaying() {
      if (!playing && isAtEnd(position)) jumpTo(window.start);
      setPlaying(!playing);
    },
    moveStart(by: number) {
      const moved = withStart(window, window.start + by);
      setWindow(moved);
      pause();
      jumpTo(moved.start);
    },
    moveEnd(by: number) {
      const moved = withEnd(window, window.end + by, duration);
      setWindow(moved);
      if (position <= moved.end) return;
      pause();
      jumpTo(moved.start);
    },
    retry() {
      setStatus('loading');
      setPlaying(true);
    },
  };
}
