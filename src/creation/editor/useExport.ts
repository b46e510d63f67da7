import { useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { logFailure } from '@/platform/errorCode';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { showAlert } from '@/shell/dialogs/showAlert';
import type { HandedOver } from '../handedOver';
import { routeAddress } from '../routeAddress';
import { useLeave } from '../useLeave';
import { type Draft, isTooLong, needsRender, recipeOf } from './draft';
import { exportVideoEdits } from './exportVideoEdits';

/** Hands a draft to the publish screen, rendered by the server if anything was changed. */
export function useExport({ creation, film }: Pick<HandedOver, 'creation' | 'film'>) {
  const { leaveFor, isHere } = useLeave();
  /** The phrase that tells how far the export is; null while none runs. */
  const [stage, setStage] = useState<string | null>(null);
  const isExporting = stage !== null;
  useAskBeforeClosing(isExporting);

  const goOn = async (draft: Draft) => {
    if (isTooLong(draft)) {
      return showAlert('Short demasiado largo', 'Recorta tu short a un máximo de 3 minutos para continuar.');
    }
    setStage('Preparando video...');
    try {
      const { video, duration, thumbnail } = needsRender(draft)
        ? await exportVideoEdits(draft.video, draft.music, recipeOf(draft), setStage)
        : { ...draft, thumbnail: draft.cover?.address };
      const contentType = draft.isShort ? 'short' : 'video';
      const times = { duration: `${duration}`, start: '0', end: `${duration}` };
      const cover = thumbnail && { thumbnail: routeAddress(thumbnail) };
      const origin = { creation, film: film && routeAddress(film) };
      const params = { video: routeAddress(video), contentType, ...times, ...cover, ...origin };
      leaveFor({ pathname: '/create', params });
    } catch (error) {
      logFailure('VIDEO EDITOR EXPORT', error);
      if (isHere()) showAlert('No se pudo preparar el video', failureText(error, 'Inténtalo de nuevo.'));
    } finally {
      setStage(null);
    }
  };

  return { stage, goOn };
}
