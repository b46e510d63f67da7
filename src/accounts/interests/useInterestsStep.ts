/*
 * Runs the save or the skip of the interests step and turns a failure into a log entry and an
 * alert. The hook remembers which of the two was asked for, so that a screen can show progress on
 * the right button, and both share one `useWorking` runner.
 */
import { useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { logFailure } from '@/platform/errorCode';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { saveUserInterests, skipUserInterests } from './interestsService';

type Step = 'save' | 'skip';

const FAILURES = {
  save: {
    log: 'SAVE INTERESTS',
    title: 'No pudimos guardar tus intereses',
    forbidden: 'No tienes permiso para guardar tus preferencias.',
    other: 'No pudimos guardar tus intereses. Inténtalo nuevamente.',
  },
  skip: {
    log: 'SKIP INTERESTS',
    title: 'No pudimos continuar',
    forbidden: 'No tienes permiso para actualizar tus preferencias.',
    other: 'No pudimos guardar tu elección. Inténtalo nuevamente.',
  },
};

/** Writes the outcome of the step, one write at a time. The start-up gate sees it and moves the person on. */
export function useInterestsStep() {
  // The starting value has no meaning by itself: `running` is null until work begins.
  const [step, setStep] = useState<Step>('save');
  const { working, run } = useWorking(async (wanted: Step, write: () => Promise<unknown>) => {
    setStep(wanted);
    try {
      // A failure ends in the catch below, so callers of `skip` and `save` learn of it from the
      // alert, not from a rejected promise.
      await write();
    } catch (error) {
      logFailure(FAILURES[wanted].log, error);
      showAlert(FAILURES[wanted].title, stepFailureText(wanted, error));
    }
  });

  return {
    running: working ? step : null,
    skip: () => run('skip', skipUserInterests),
    save: (categories: readonly string[], topics: readonly string[]) =>
      run('save', () => saveUserInterests(categories, topics)),
  };
}

export function stepFailureText(step: Step, error: unknown): string {
  return failureText(error, FAILURES[step].other, {
    USER_NOT_AUTHENTICATED: 'Tu sesión ya no está disponible. Vuelve a iniciar sesión.',
    'permission-denied': FAILURES[step].forbidden,
    unavailable: 'No pudimos conectar con el servidor. Revisa tu conexión.',
  });
}
