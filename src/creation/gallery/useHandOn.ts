import { logFailure } from '@/platform/errorCode';
import { type GalleryAsset, localUriOf } from '@/platform/media/mediaLibrary';
import { pickVideo } from '@/platform/media/mediaPicker';
import { prepareLocalVideo } from '@/platform/media/prepareLocalVideo';
import { withDeadline } from '@/services/data/deadline';
import { reloadLoads } from '@/services/data/queryClient';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { routeAddress } from '../routeAddress';
import { useLeave } from '../useLeave';

/** An item may have to come from the cloud first. */
const DOWNLOAD_TIMEOUT_MS = 5 * 60_000;

/** Hands a photo or a video on to the page that works on it, one at a time. */
export function useHandOn() {
  const { leaveFor, isHere } = useLeave();
  const { working: isPreparing, run } = useWorking((task: () => Promise<void>) => task());

  const openEditor = async (uri: string, fileName?: string) =>
    leaveFor({ pathname: '/video-editor', params: { video: routeAddress(await prepareLocalVideo(uri, fileName)) } });
  const openPhotos = (uri?: string) =>
    leaveFor({ pathname: '/create/post', params: { mode: 'photos', ...(uri && { uri: routeAddress(uri) }) } });

  const importVideo = () =>
    run(async () => {
      try {
        const picked = await pickVideo();
        if (!picked) return;
        // In a browser the file now belongs to the gallery.
        reloadLoads('gallery');
        await openEditor(picked.uri, picked.fileName);
      } catch (error) {
        logFailure('IMPORT VIDEO', error);
        showAlert(
          'No se pudo importar el video',
          'No fue posible obtener una copia local del archivo. Intenta seleccionarlo nuevamente.',
        );
      }
    });

  const offerImport = (isPhoto: boolean) =>
    showAlert(
      isPhoto ? 'No se pudieron seleccionar las fotos.' : 'No se pudo preparar el video',
      'No logramos obtener acceso al archivo original. Puedes intentar importarlo desde la galería del sistema.',
      [
        { text: 'Cancelar', style: 'cancel' },
        { text: 'Importar', onPress: isPhoto ? () => openPhotos() : importVideo },
      ],
    );

  const handOn = (asset: GalleryAsset) =>
    run(async () => {
      const isPhoto = asset.mediaType === 'photo';
      try {
        const uri = await withDeadline(localUriOf(asset), DOWNLOAD_TIMEOUT_MS, 'deadline-exceeded');
        if (!uri) throw new Error('No se obtuvo una URI local del video.');
        if (isPhoto) openPhotos(uri);
        else await openEditor(uri, asset.filename);
      } catch (error) {
        logFailure('PREPARE VIDEO', error);
        if (isHere()) offerImport(isPhoto);
      }
    });

  return { isPreparing, handOn, importVideo };
}
