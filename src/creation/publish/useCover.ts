import { useEffect, useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { logFailure } from '@/platform/errorCode';
import { pickWholeImage } from '@/platform/media/mediaPicker';
import { videoStill } from '@/platform/video/videoStill';
import { withDeadline } from '@/services/data/deadline';
import { useArrivingPictures } from '@/services/media/ArrivingPictures';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Store, useStore } from '@/state/Store';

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

export type FinishedCover = ReturnType<typeof useCover>['finishedCover'];

/** The cover of a video: the picture that came with it, or a still, until the user picks another one. */
export function useCover(video: string | undefined, { time = 0, quality, given = null }: CoverWish = {}) {
  const [latest] = useState(() => new Store<Cover>({ video, picture: null }));
  const ofThisVideo = (cover: Cover): Cover => (cover.video === video ? cover : { video, picture: null });
  const cover = ofThisVideo(useStore(latest));
  const arriving = useArrivingPictures();
  const isArriving = useStore(arriving);

  useEffect(() => {
    if (!video || given) {
      latest.set({ video, picture: given });
      return;
    }
    const still = videoStill(video, time, quality).catch((error: unknown) => {
      logFailure('THUMBNAIL', error);
      return null;
    });
    latest.set({ video, picture: null, still });
    // Too late when another cover has been chosen meanwhile.
    void still.then((picture) => {
      if (latest.get().still === still) latest.set({ video, picture });
    });
  }, [latest, video, time, quality, given]);

  return {
    cover: cover.picture,
    isMakingCover: isArriving || cover.still !== undefined,
    /**
     * Waits for the cover. Null when a still can't be made in time: the video goes out without one. Undefined when the
     * picture that the user has chosen can't be read: then nothing may be published.
     */
    async finishedCover(): Promise<string | null | undefined> {
      if (!(await arriving.haveArrived())) return undefined;
      const { still, picture } = ofThisVideo(latest.get());
      return still ? withDeadline(still, LONGEST_WAIT_MS, 'deadline-exceeded').catch(() => null) : picture;
    },
    editCover: () =>
      arriving.choose({
        pick: pickWholeImage,
        take(picture) {
          const isSameVideo = latest.get().video === video;
          if (picture && isSameVideo) latest.set({ video, picture });
        },
        fail(error) {
          logFailure('PICK COVER', error);
          showAlert('Error', failureText(error, 'No se pudo seleccionar la portada.'));
        },
      }),
  };
}
