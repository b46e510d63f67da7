import { useRouter } from 'expo-router';
import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { pickVideo } from '@/platform/media/mediaPicker';
import { videoStill } from '@/platform/video/videoStill';
import { useLoad } from '@/services/data/useLoad';
import { showAlert } from '@/shell/dialogs/showAlert';
import { loadedValue } from '@/state/load';
import type { HandedOver } from '../handedOver';
import { pickCover } from '../publish/pickCover';
import { useVideoLength } from '../publish/useVideoLength';
import { routeAddress } from '../routeAddress';
import { FIRST_CHOICES, type TabChoices, type TabForm } from './tabForm';

const COVER_QUALITY = 0.85;

/** Holds what the user fills in. Another video brings its own length and cover, and keeps the rest. */
export function useTabForm({ video: handed, isShort }: HandedOver) {
  const router = useRouter();
  const { address = '', start = 0 } = handed ?? {};
  const [choices, setChoices] = useState(FIRST_CHOICES);
  const [learnt, setLearnt] = useState({ address: '', length: 0 });
  const [picked, setPicked] = useState({ address: '', start: 0, cover: '' });

  useVideoLength(address, (of, length) => setLearnt({ address: of, length: length ?? 0 }));
  const still = useLoad(['video-still', address, start], () => videoStill(address, start, COVER_QUALITY), {
    enabled: address !== '',
    log: 'THUMBNAIL',
  });
  const pickedCover = picked.address === address && picked.start === start ? picked.cover : '';

  const form: TabForm = {
    ...choices,
    isShort,
    video: handed && { ...handed, length: learnt.address === address ? learnt.length : 0 },
    cover: pickedCover || (loadedValue(still.load) ?? null),
  };

  const editCover = async () => {
    const cover = await pickCover();
    if (cover) setPicked({ address, start, cover });
  };

  const changeVideo = async () => {
    try {
      const video = (await pickVideo())?.uri;
      const contentType = isShort ? 'short' : 'video';
      if (!video) return;
      router.replace({ pathname: '/video-editor', params: { video: routeAddress(video), contentType } });
    } catch (error) {
      logFailure('PICK VIDEO', error);
      showAlert('Error', 'No se pudo seleccionar el video.');
    }
  };

  const edit = (change: Partial<TabChoices>) => setChoices((current) => ({ ...current, ...change }));
  return { form, edit, editCover, changeVideo };
}
