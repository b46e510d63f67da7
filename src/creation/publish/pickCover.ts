import { logFailure } from '@/platform/errorCode';
import { pickWholeImage } from '@/platform/media/mediaPicker';
import { showAlert } from '@/shell/dialogs/showAlert';

/** The address of the picture that the user chose. Null for none, and after a failure, which an alert tells. */
export function pickCover(): Promise<string | null> {
  return pickWholeImage().catch((error: unknown) => {
    logFailure('PICK COVER', error);
    showAlert('Error', 'No se pudo seleccionar la portada.');
    return null;
  });
}
