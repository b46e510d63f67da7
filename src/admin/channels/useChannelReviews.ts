import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { openAddress } from '@/platform/links/openAddress';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { useWorking } from '@/shell/controls/useWorking';
import { useTellElsewhere } from '@/shell/dialogs/useTellElsewhere';
import { ADMIN_LOAD } from '../adminRequest';
import { type ChannelReview, lookUpChannel, readChannelReviews, saveChannelReview } from './channelReviews';

const SAVE_FAILED = 'No se pudo guardar la revisión. Revisa la evidencia y tu acceso.';

export type ChannelReviews = ReturnType<typeof useChannelReviews>;

export function useChannelReviews() {
  const tellElsewhere = useTellElsewhere();
  const [typed, setTyped] = useState('');
  // With its evidence and its reason as they are typed.
  const [selected, setSelected] = useState<ChannelReview | null>(null);
  const [message, setMessage] = useState('');

  const readPage = (cursor: unknown, signal: AbortSignal) =>
    readChannelReviews(cursor).catch((error: unknown) => {
      if (!signal.aborted) setMessage('No se pudieron cargar los canales. Intenta de nuevo.');
      throw error;
    });
  const { load, refresh } = usePagedLoad(['channelReviews'], readPage, ADMIN_LOAD);
  // `readPage` has told of the failure.
  const reload = () => refresh().catch(() => {});
  const { working: refreshing, run: refreshList } = useWorking(() => {
    setMessage('');
    return reload();
  });

  const { working, run: attempt } = useWorking(async (work: () => Promise<void>, failure: string) => {
    setMessage('');
    await work().catch((error: unknown) => {
      logFailure('CHANNEL REVIEW', error);
      setMessage(failure);
    });
  });

  return {
    typed,
    selected,
    message,
    working,
    load,
    loading: refreshing || load.state === 'loading' || (load.state === 'ready' && load.next === 'loading'),
    refreshList,
    edit: setSelected,
    type(text: string) {
      setTyped(text);
      setSelected(null);
    },
    select(channel: ChannelReview) {
      setTyped(channel.id);
      setSelected(channel);
    },
    lookUp: () =>
      attempt(async () => {
        setSelected(null);
        setSelected(await lookUpChannel(typed));
      }, 'No se pudo consultar el canal. Usa su ID UC… o enlace /channel/ y vuelve a intentar.'),
    save: (channel: ChannelReview) =>
      attempt(async () => {
        await saveChannelReview(channel).catch((error: unknown) => {
          tellElsewhere('Centro de revisión', SAVE_FAILED);
          throw error;
        });
        setSelected(channel);
        await reload();
      }, SAVE_FAILED),
    openPage: ({ url }: ChannelReview) => openAddress(url).catch(() => setMessage('No se pudo abrir el enlace.')),
  };
}
