import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { errorCode } from '@/platform/errorCode';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { saveUserInterests, skipUserInterests } from './interestsService';

type Step = 'save' | 'skip';

const FAILURES = {
  save: {
    log: 'SAVE INTERESTS ERROR:',
    title: 'No pudimos guardar tus intereses',
    forbidden: 'No tienes permiso para guardar tus preferencias.',
    other: 'No pudimos guardar tus intereses. Inténtalo nuevamente.',
  },
  skip: {
    log: 'SKIP INTERESTS ERROR:',
    title: 'No pudimos continuar',
    forbidden: 'No tienes permiso para actualizar tus preferencias.',
    other: 'No pudimos guardar tu elección. Inténtalo nuevamente.',
  },
};

/** Writes the outcome of the step, one write at a time. The start-up gate sees it and moves the person on. */
export function useInterestsStep() {
  const [step, setStep] = useState<Step>('save');
  const { working, run } = useWorking(async (wanted: Step, write: () => Promise<unknown>) => {
    setStep(wanted);
    try {
      await write();
    } catch (error) {
      console.warn(FAILURES[wanted].log, errorCode(error));
      showAlert(FAILURES[wanted].title, uiText(failureText(wanted, errorCode(error))));
    }
  });

  return {
    running: working ? step : null,
    skip: () => run('skip', skipUserInterests),
    save: (categories: readonly string[], topics: readonly string[]) =>
      run('save', () => saveUserInterests(categories, topics)),
  };
}

export function failureText(step: Step, code: string): string {
  if (code === 'USER_NOT_AUTHENTICATED') return 'Tu sesión ya no está disponible. Vuelve a iniciar sesión.';
  if (code === 'permission-denied') return FAILURES[step].forbidden;
  if (code === 'unavailable') return 'No pudimos conectar con el servidor. Revisa tu conexión.';
  return FAILURES[step].other;
}
