import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { isLocalMedia } from '@/platform/media/localMedia';
import { pickVideo } from '@/platform/media/mediaPicker';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { useDraft } from '@/services/drafts';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useStore } from '@/state/Store';
import type { HandedOver } from '../handedOver';
import { forgetRecording } from '../leftRecording';
import { routeAddress } from '../routeAddress';
import { draftOf } from '../useHandedOver';
import type { PublishDetails, PublishForm } from './publishForm';
import { useCover } from './useCover';
import { useVideoLength } from './useVideoLength';

const EMPTY: PublishDetails = {
  title: '',
  description: '',
  category: null,
  subcategory: null,
  commentsEnabled: true,
};

/**
 * Holds what the person fills in. That belongs to the creation: after another round through the editor, the next page
 * shows it again, with the video that it got. A video that is handed over later replaces the current one.
 */
export function usePublishForm(handedOver: HandedOver) {
  const { creation, film, isShort, isPrivate, video: handedVideo, cover: handedCover } = handedOver;
  const router = useRouter();
  const draft = useDraft(draftOf(creation), EMPTY);
  const details = useStore(draft);
  const [video, setVideo] = useState(handedVideo);
  const { cover, ...covers } = useCover(video?.address, {
    given: video?.address === handedVideo?.address ? handedCover : null,
  });

  useEffect(() => {
    if (handedVideo) setVideo(handedVideo);
  }, [handedVideo]);

  useVideoLength(video?.address, (address, length) =>
    setVideo((current) => {
      if (current?.address !== address) return current;
      if (length !== null) return { ...current, length, unplayable: false };
      // The editor has measured its video: if that can't be loaded now, the connection is gone.
      const isMeasured = address === handedVideo?.address && handedVideo.length > 0;
      return isMeasured ? current : { ...current, unplayable: true };
    }),
  );

  // Its texts are dropped together with this page.
  useAskBeforeClosing(isLocalMedia(video?.address ?? '') || draft.isWritten());

  const { working: isVideoArriving, run: addVideo } = useWorking(async () => {
    try {
      const picked = await pickVideo();
      if (!picked) return;
      const { uri, type, duration = 0 } = picked;
      const params = { video: routeAddress(uri), contentType: 'short', creation, film: film && routeAddress(film) };
      if (isShort) router.push({ pathname: '/video-editor', params });
      // What the editor cut out belongs to the video before.
      else setVideo({ address: uri, fileType: type, start: 0, end: 0, length: duration });
    } catch (error) {
      logFailure('PICK VIDEO', error);
      showAlert('No se pudo abrir el video', 'Intenta seleccionar otro archivo.');
    }
  });

  const form: PublishForm = { ...details, isShort, isPrivate, video, cover };
  return {
    form,
    edit: (changes: Partial<PublishDetails>) => draft.update(changes),
    clear() {
      draft.set(EMPTY);
      // Also if another video has taken its place.
      if (film) forgetRecording(film);
    },
    addVideo,
    /** An Android phone copies a chosen video first. Until it is there, the one before must not be published. */
    isVideoArriving,
    ...covers,
  };
}
