import { useEffect, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { videoStill } from '@/platform/video/videoStill';
import { withDeadline } from '@/services/data/deadline';
import { pickCover } from './pickCover';

const LONGEST_WAIT_MS = 10_000;

interface CoverWish {
  /** Where in the video its still is taken, in milliseconds. */
  time?: number;
  quality?: number;
  /** The picture that came with the video. */
  given?: string | null;
}

interface Cover {
  /** What it belongs to. */
  video: string | undefined;
  picture: string | null;
  /** The still that is being made. */
  still?: Promise<string | null>;
}

/** The cover of a video: the picture that came with it, or a still, until the user picks another one. */
export function useCover(video: string | undefined, { time = 0, quality, given = null }: CoverWish = {}) {
  const [latest, setLatest] = useState<Cover>({ video, picture: null });
  const cover = latest.video === video ? latest : { video, picture: null };

  useEffect(() => {
    if (!video || given) {
      setLatest({ video, picture: given });
      return;
    }
    const still = videoStill(video, time, quality).catch((error: unknown) => {
      logFailure('THUMBNAIL', error);
      return null;
    });
    setLatest({ video, picture: null, still });
    // Too late when another cover has been chosen meanwhile.
    void still.then((picture) => setLatest((current) => (current.still === still ? { video, picture } : current)));
  }, [video, time, quality, given]);

  return {
    cover: cover.picture,
    isMakingCover: cover.still !== undefined,
    /** Waits for a still that is being made. When that takes too long, the video goes out without a cover. */
    finishedCover: async (): Promise<string | null> =>
      cover.still ? withDeadline(cover.still, LONGEST_WAIT_MS, 'deadline-exceeded').catch(() => null) : cover.picture,
    async editCover() {
      const picture = await pickCover();
      if (picture) setLatest({ video, picture });
    },
  };
}
