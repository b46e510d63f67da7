import { useEffect, useRef, useState } from 'react';
import { countOf } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import type { ClipHandle, ClipViewProps } from '@/shell/media/ClipView';
import { Store } from '@/state/Store';
import { useDeadline } from '@/state/useDeadline';
import { useVideoAnalytics } from '@/video-detail/engagement/useVideoAnalytics';
import { shortBounds, shortPlaybackUri } from '../shortItem';

const VIEW_AFTER_MS = 3000;
const LONGEST_LOAD_MS = 30_000;
/** Players stop a little before their end, and land a little before the place that they are sent to. */
const END_MARGIN_MS = 100;
const START_MARGIN_MS = 200;

/** Loops a short inside its trim window and counts its view. A page that isn't active waits at its start. */
export function useShortPlayback(record: VideoRecord, active: boolean, near: boolean) {
  const clip = useRef<ClipHandle>(null);
  const [elapsed] = useState(() => new Store(0));
  const [paused, setPaused] = useState(false);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [mediaLength, setMediaLength] = useState(0);
  const { registerView } = useVideoAnalytics(record.id, record);
  const { start, end, duration } = shortBounds(record, mediaLength);
  /** In seconds. Unlike `start` it is known before the media has loaded. */
  const startAt = countOf(record.trimStart) / 1000;

  if (paused && !active) setPaused(false);
  if (state === 'loaded' && !near) setState('loading');
  const awaitsFile = active && state === 'loading' && shortPlaybackUri(record) !== undefined;
  useDeadline(awaitsFile, LONGEST_LOAD_MS, () => setState('failed'));

  useEffect(() => {
    if (!active) return;
    return () => {
      clip.current?.seekTo(startAt);
      elapsed.set(0);
    };
  }, [active, startAt, elapsed]);

  const seek = (milliseconds: number) => {
    clip.current?.seekTo((start + milliseconds) / 1000);
    elapsed.set(milliseconds);
  };
  const playing = active && !paused;

  const onProgress = (seconds: number) => {
    if (!playing || duration === 0) return;
    const position = seconds * 1000;
    if (position < start - START_MARGIN_MS || position >= end - END_MARGIN_MS) return seek(0);
    elapsed.set(Math.max(0, position - start));
    // A view that isn't stored is tried again at the next report.
    if (position - start > Math.min(VIEW_AFTER_MS, duration / 2)) registerView().catch(() => undefined);
  };

  const clipProps: Omit<ClipViewProps, 'uri'> = {
    ref: clip,
    playing,
    startAt,
    onProgress,
    onEnd: () => seek(0),
    onBlocked: () => setPaused(true),
    onError: () => setState('failed'),
    onLoad: (loaded) => {
      // Many recorders write WebM files without a length: the record's has to do. An Android phone then tells a negative one.
      setMediaLength(1000 * (loaded.duration > 0 ? loaded.duration : startAt + countOf(record.duration)));
      setState('loaded');
    },
  };
  return {
    clipProps,
    state,
    paused,
    elapsed,
    duration,
    seek,
    togglePaused: () => setPaused(!paused),
    retry: () => setState('loading'),
  };
}
