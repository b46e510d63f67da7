import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { isLocalMedia, isLostMedia } from '@/platform/media/localMedia';
import { type PickedVideo, pickImages } from '@/platform/media/mediaPicker';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { reloadCommunityFeed } from '@/services/communityFeed/communityFeed';
import { MAX_SHORT_PHOTOS } from '@/services/content/photoShorts';
import { useArrivingPictures } from '@/services/media/ArrivingPictures';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Store, useStore } from '@/state/Store';
import { useDeadline } from '@/state/useDeadline';
import { pickSound } from '../pickSound';
import { useStayWhile } from '../publish/useStayWhile';
import { useVideoLength } from '../publish/useVideoLength';
import { useLeave } from '../useLeave';
import { requireReadable, useReadablePhotos } from '../useReadablePhotos';
import { type PhotoShortDraft, publishPhotoShort } from './publishPhotoShort';

const LONGEST_SOUND_MS = 180_000;
const LONGEST_MEASURING_MS = 10_000;
const SHORTEST_TITLE = 3;

/** What would be lost with the page. */
const writtenIn = ({ photos, title, description }: PhotoShortDraft) => [...photos, title, description].join('');

export function usePhotoShort(firstPhoto: string) {
  const { returnTo } = useLeave();
  const [progress, setProgress] = useState('');
  const [kept] = useState(
    () =>
      new Store<PhotoShortDraft>({
        photos: isLocalMedia(firstPhoto) && !isLostMedia(firstPhoto) ? [firstPhoto] : [],
        title: '',
        description: '',
        sound: null,
        allowComments: true,
      }),
  );
  const draft = useStore(kept);
  const written = writtenIn(draft);
  const [published, setPublished] = useState('');
  useAskBeforeClosing(written !== published);
  const change = (changes: Partial<PhotoShortDraft>) => kept.update(changes);

  const arriving = useArrivingPictures();
  const isArriving = useStore(arriving);
  const addPhotos = () =>
    arriving.choose({
      pick: (onChosen) => pickImages({ most: MAX_SHORT_PHOTOS - draft.photos.length, quality: 1 }, onChosen),
      take(picked) {
        if (picked === 'refused') showAlert('Permite el acceso a tus fotos para continuar.');
        else change({ photos: [...new Set([...kept.get().photos, ...picked])].slice(0, MAX_SHORT_PHOTOS) });
      },
      fail: () => showAlert('No se pudieron seleccionar las fotos.'),
    });

  // A browser's chooser doesn't tell how long a video is, so that is learnt by loading it.
  const [unmeasured, setUnmeasured] = useState<PickedVideo | null>(null);
  const takeSound = (sound: PickedVideo | null, length: number | null) => {
    setUnmeasured(null);
    if (length === null) showAlert('No se pudo seleccionar el audio.');
    else if (length > LONGEST_SOUND_MS) showAlert('Elige un video de hasta 3 minutos.');
    else change({ sound });
  };
  useVideoLength(unmeasured?.uri, (_, length) => takeSound(unmeasured, length));
  useDeadline(unmeasured, LONGEST_MEASURING_MS, () => takeSound(null, null));
  const { working: isChoosingSound, run: chooseSound } = useWorking(() =>
    pickSound().then(
      (video) => (video?.duration === undefined ? setUnmeasured(video) : takeSound(video, video.duration)),
      () => takeSound(null, null),
    ),
  );

  const { working: busy, run: publish } = useWorking(async () => {
    try {
      if (!(await arriving.haveArrived())) return;
      await requireReadable(kept.get().photos, readable);
      await publishPhotoShort(kept.get(), setProgress);
      setPublished(writtenIn(kept.get()));
      // The same photos can be published once more. Only after a failure is that another try.
      change({});
      reloadCommunityFeed();
      const done = { text: 'Listo', onPress: () => returnTo('/(tabs)/community') };
      const message = 'Tus fotos aparecerán en la pestaña Fotos de tu perfil cuando termine su revisión.';
      showAlert('Fotos enviadas', message, [done], { onDismiss: done.onPress });
    } catch (error) {
      logFailure('PHOTO SHORT', error);
      showAlert('No se pudo publicar', 'Tus fotos siguen aquí. Comprueba tu conexión y vuelve a intentarlo.');
    }
    setProgress('');
  });
  useStayWhile(busy);

  const readable = useReadablePhotos(draft.photos);
  const hasPhotos = isArriving || draft.photos.length > 0;
  const isReadable = draft.photos.every((photo) => readable[photo] !== false);
  const isComplete =
    hasPhotos && isReadable && draft.title.trim().length >= SHORTEST_TITLE && !unmeasured && !isChoosingSound;
  return {
    draft,
    change,
    isArriving,
    readable,
    addPhotos,
    isChoosingSound,
    chooseSound,
    publish,
    isComplete,
    busy,
    progress,
  };
}
