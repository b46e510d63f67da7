import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { logFailure } from '@/platform/errorCode';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { announcePublication } from '@/services/content/contentPublished';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Publication } from '../publish/Publication';
import type { FinishedCover } from '../publish/useCover';
import { useStayWhile } from '../publish/useStayWhile';
import { useLeave } from '../useLeave';
import { publishTabForm } from './publishTabForm';
import type { TabForm } from './tabForm';

const PUBLISHED = {
  short: ['Short publicado', 'Tu short se ha enviado. Aparecerá en Shorts cuando termine su revisión.'],
  video: ['Video publicado', 'Tu video ya está disponible en Korvex.'],
} as const;

/**
 * Publishes the form as it is at the press, with its finished cover. `step` is the phrase that tells how far that is;
 * null while none runs.
 */
export function useTabPublishing(form: TabForm, finishedCover: FinishedCover) {
  const router = useRouter();
  const { isHere } = useLeave();
  const uid = useUid();
  const [publication, setPublication] = useState(() => new Publication());
  const [step, setStep] = useState<string | null>(null);
  useStayWhile(step !== null);
  const written = form.title + form.description;
  const [published, setPublished] = useState('');
  useAskBeforeClosing(written !== published);

  const publish = async () => {
    Keyboard.dismiss();
    if (!uid) return showAlert('Inicia sesión', 'Necesitas iniciar sesión para publicar un video.');
    if (!form.video) return;
    setStep('Preparando video...');
    try {
      const cover = await finishedCover();
      if (cover === undefined) return;
      await publishTabForm({ ...form, video: form.video, cover }, publication, uid, setStep);
      // The form stays, and what it publishes next is another record.
      setPublication(new Publication());
      setPublished(written);
      announcePublication();
      const [title, message] = PUBLISHED[form.isShort ? 'short' : 'video'];
      showAlert(title, message, [{ text: 'Continuar', onPress: () => isHere() && router.replace('/(tabs)') }]);
    } catch (error) {
      logFailure('PUBLISH VIDEO', error);
      showAlert('No se pudo publicar', 'Ocurrió un error al subir el video. Inténtalo nuevamente.');
    } finally {
      setStep(null);
    }
  };

  return { step, publish };
}
