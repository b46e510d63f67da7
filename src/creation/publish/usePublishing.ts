import { useState } from 'react';
import { Keyboard } from 'react-native';
import { announcePublication } from '@/services/content/contentPublished';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useLeave } from '../useLeave';
import { Publication } from './Publication';
import type { PublishForm } from './publishForm';
import { outcomeTexts } from './publishTexts';
import { type PublishStep, publishVideo } from './publishVideo';
import type { FinishedCover } from './useCover';
import { useStayWhile } from './useStayWhile';

export interface PublishProgress {
  step: PublishStep;
  /** Of the video, in whole per cent. */
  sent?: number;
}

/** Why a video can't be published at any press. */
export type Refusal = 'not-accepted' | 'expired';

/** Publishes the form with its finished cover. Once that has worked it leaves the screen, and clears the form. */
export function usePublishing(form: PublishForm, finishedCover: FinishedCover, clear: () => void) {
  const { returnTo } = useLeave();
  const [publication] = useState(() => new Publication());
  const [progress, setProgress] = useState<PublishProgress | null>(null);
  const [refused, setRefused] = useState<{ video?: string; why: Refusal }>();
  const isBusy = progress !== null;
  useStayWhile(isBusy);

  const publish = async () => {
    Keyboard.dismiss();
    setProgress({ step: 'preparing' });
    const cover = await finishedCover();
    if (cover === undefined) return setProgress(null);
    const outcome = await publishVideo({ ...form, cover }, publication, (step, part) => {
      const sent = part === undefined ? undefined : Math.round(part * 100);
      setProgress((current) => (current?.step === step && current.sent === sent ? current : { step, sent }));
    });
    setProgress(null);
    if (outcome === 'not-accepted' || outcome === 'expired') setRefused({ video: form.video?.address, why: outcome });
    const [title, message] = outcomeTexts(outcome, form);
    showAlert(title, message);
    if (outcome !== 'published') return;
    announcePublication();
    returnTo('/(tabs)');
    clear();
  };

  return {
    publish,
    progress,
    isBusy,
    refusal: form.video?.address === refused?.video ? refused?.why : undefined,
  };
}
