import { useRouter } from 'expo-router';
import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { pickVideo } from '@/platform/media/mediaPicker';
import { showAlert } from '@/shell/dialogs/showAlert';
import type { HandedOver } from '../handedOver';
import { useCover } from '../publish/useCover';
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

  useVideoLength(address, (of, length) => length !== null && setLearnt({ address: of, length }));
  const { cover, ...covers } = useCover(handed?.address, { time: start, quality: COVER_QUALITY });

  const form: TabForm = {
    ...choices,
    isShort,
    video: handed && { ...handed, length: learnt.address === address ? learnt.length : handed.length },
    cover,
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
  return { form, edit, ...covers, changeVideo };
}
