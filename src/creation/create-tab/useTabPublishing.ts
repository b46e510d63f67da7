import { useRouter } from 'expo-router';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { logFailure } from '@/platform/errorCode';
import { announcePublication } from '@/services/content/contentPublished';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Publication } from '../publish/Publication';
import { useStayWhile } from '../publish/useStayWhile';
import { publishTabForm } from './publishTabForm';
import type { TabForm } from './tabForm';

const PUBLISHED = {
  short: ['Short publicado', 'Tu short se ha enviado. Aparecerá en Shorts cuando termine su revisión.'],
  video: ['Video publicado', 'Tu video ya está disponible en Korvex.'],
} as const;

/** Publishes the form as it is at the press. `step` is the phrase that tells how far that is; null while none runs. */
export function useTabPublishing(form: TabForm) {
  const router = useRouter();
  const uid = useUid();
  const [publication, setPublication] = useState(() => new Publication());
  const [step, setStep] = useState<string | null>(null);
  useStayWhile(step !== null);

  const publish = async () => {
    Keyboard.dismiss();
    if (!uid) return showAlert('Inicia sesión', 'Necesitas iniciar sesión para publicar un video.');
    if (!form.video) return;
    try {
      await publishTabForm({ ...form, video: form.video }, publication, uid, setStep);
      // The form stays, and what it publishes next is another record.
      setPublication(new Publication());
      announcePublication();
      const [title, message] = PUBLISHED[form.isShort ? 'short' : 'video'];
      showAlert(title, message, [{ text: 'Continuar', onPress: () => router.replace('/(tabs)') }]);
    } catch (error) {
      logFailure('PUBLISH VIDEO', error);
      showAlert('No se pudo publicar', 'Ocurrió un error al subir el video. Inténtalo nuevamente.');
    } finally {
      setStep(null);
    }
  };

  return { step, publish };
}
