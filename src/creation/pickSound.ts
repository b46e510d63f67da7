import { hasSound } from '@/platform/media/hasSound';
import { type PickedVideo, pickVideo } from '@/platform/media/mediaPicker';
import { showAlert } from '@/shell/dialogs/showAlert';

/** A video whose sound is wanted. Null when the user chose none, and after a silent one, which an alert refuses. */
export async function pickSound(): Promise<PickedVideo | null> {
  const picked = await pickVideo();
  if (!picked || (await hasSound(picked.uri))) return picked;
  showAlert('No se pudo abrir el audio', 'Elige un video que tenga sonido.');
  return null;
}
