import { withStills } from '@/platform/video/videoStill';
import { useLoad } from '@/services/data/useLoad';
import { loadedValue } from '@/state/load';

const FRAMES = 8;

/** Pictures of a video at even distances: all of them at once, or none. `duration` is in milliseconds. */
export function useFrameStrip(video: string, duration: number): readonly string[] {
  const takeFrames = (signal: AbortSignal) =>
    withStills(video, async (still) => {
      const frames: string[] = [];
      while (frames.length < FRAMES && !signal.aborted) frames.push(await still((frames.length * duration) / FRAMES));
      return frames;
    });
  const { load } = useLoad(['frames', video, duration], takeFrames, { enabled: duration > 1, log: 'THUMBNAIL' });
  return loadedValue(load) ?? [];
}
