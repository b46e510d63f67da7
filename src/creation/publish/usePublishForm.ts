import { useRouter } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { pickVideo } from '@/platform/media/mediaPicker';
import { videoStill } from '@/platform/video/videoStill';
import { showAlert } from '@/shell/dialogs/showAlert';
import type { HandedOver } from '../handedOver';
import { routeAddress } from '../routeAddress';
import type { ChosenVideo } from './chosenVideo';
import { pickCover } from './pickCover';
import type { PublishForm } from './publishForm';
import { useVideoLength } from './useVideoLength';

const EMPTY = {
  video: null,
  cover: null,
  title: '',
  description: '',
  category: null,
  subcategory: null,
  commentsEnabled: true,
};

/** Holds what the person fills in. A video that is handed over later replaces the current one and keeps the rest. */
export function usePublishForm({ isShort, video: handedVideo, cover: handedCover }: HandedOver) {
  const router = useRouter();
  const [state, setState] = useState<Omit<PublishForm, 'isShort'>>(EMPTY);
  const [isMakingCover, setMakingCover] = useState(false);
  const covers = useRef(0);

  const edit = useCallback((changes: Partial<PublishForm>) => {
    setState((current) => ({ ...current, ...changes }));
  }, []);

  const chooseCover = useCallback(
    (cover: string | null) => {
      // A still that is being made comes too late now.
      covers.current += 1;
      setMakingCover(false);
      edit({ cover });
    },
    [edit],
  );

  const chooseVideo = useCallback(
    async (video: ChosenVideo, cover: string | null = null) => {
      chooseCover(cover);
      edit({ video });
      if (cover) return;
      const turn = covers.current;
      setMakingCover(true);
      const still = await videoStill(video.address, 0).catch((error: unknown) => {
        logFailure('THUMBNAIL', error);
        return null;
      });
      if (turn === covers.current) chooseCover(still);
    },
    [chooseCover, edit],
  );

  useEffect(() => {
    if (handedVideo) void chooseVideo(handedVideo, handedCover);
  }, [handedVideo, handedCover, chooseVideo]);

  useVideoLength(state.video?.address, (address, length) =>
    setState((current) => {
      if (current.video?.address !== address) return current;
      const learnt = length === null ? { unplayable: true } : { length, unplayable: false };
      return { ...current, video: { ...current.video, ...learnt } };
    }),
  );

  const addVideo = async () => {
    try {
      const picked = await pickVideo();
      if (!picked) return;
      const { uri, type, duration = 0 } = picked;
      const params = { video: routeAddress(uri), contentType: 'short' };
      if (isShort) router.push({ pathname: '/video-editor', params });
      // What the editor cut out belongs to the video before.
      else void chooseVideo({ address: uri, fileType: type, start: 0, end: 0, length: duration });
    } catch (error) {
      logFailure('PICK VIDEO', error);
      showAlert('No se pudo abrir el video', 'Intenta seleccionar otro archivo.');
    }
  };

  const editCover = async () => {
    const picked = await pickCover();
    if (picked) chooseCover(picked);
  };

  return { form: { ...state, isShort }, edit, addVideo, editCover, isMakingCover };
}
