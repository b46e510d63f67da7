import { logFailure } from '@/platform/errorCode';
import type { ContentCollection } from '@/records/content';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { askToConfirm } from '@/shell/dialogs/showAlert';
import { showToast } from '@/shell/feedback/toast';

/**
 * Asks, deletes an own publication for good, and resolves with whether it is gone. Only the record goes: its comments
 * and its stored files stay.
 */
export async function deletePublication(collection: ContentCollection, id: string): Promise<boolean> {
  const message = '¿Seguro que quieres eliminar esta publicación? Esta acción no se puede deshacer.';
  const question = { title: 'Eliminar publicación', message, confirm: 'Eliminar', destructive: true };
  if (!(await askToConfirm(question))) return false;
  try {
    await writeNow((transaction) => transaction.delete(recordAt(collection, id)));
  } catch (error) {
    logFailure('DELETE POST', error);
    showToast('No se pudo eliminar la publicación', 'error');
    return false;
  }
  showToast('Publicación eliminada');
  return true;
}
