import { useRouter } from 'expo-router';
import type { DocumentReference } from 'firebase/firestore';
import { useMemo, useRef } from 'react';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { useUid } from '@/services/session';
import { askToConfirm, showAlert } from '@/shell/dialogs/showAlert';
import { showToast } from '@/shell/feedback/toast';
import { openManageContent } from '@/widgets/manage-content/openManageContent';
import type { ProfileItem, ProfileSection } from '../profileSections';
import { editRoute, getCollectionName, isOwner, openRoute } from './gridItem';

/** What a long press on a tile does. */
export interface TileOption {
  label: string;
  run: () => unknown;
}

export interface GridActions {
  open: (item: ProfileItem) => void;
  optionFor: (item: ProfileItem) => TileOption | undefined;
}

/** What presses on the tiles of a section do. `onRemoved` hears of an item that was deleted or unsaved. */
export function useGridActions(section: ProfileSection, onRemoved: (id: string) => void): GridActions {
  const router = useRouter();
  const me = useUid();
  const isUnsaving = useRef(false);

  return useMemo(() => {
    function open(item: ProfileItem): void {
      const route = openRoute(item, section);
      if (route) router.push(route);
      else
        showAlert(
          'En procesamiento',
          'Tu publicación está en revisión. Estará disponible cuando termine el procesamiento.',
        );
    }

    /** Only the record goes: its comments and its stored files stay. */
    async function deleteItem(item: ProfileItem): Promise<void> {
      const message = '¿Seguro que quieres eliminar esta publicación? Esta acción no se puede deshacer.';
      const question = { title: 'Eliminar publicación', message, confirm: 'Eliminar', destructive: true };
      if (!(await askToConfirm(question))) return;
      if (await deleteRecord('DELETE POST', recordAt(getCollectionName(item), item.id))) {
        showToast('Publicación eliminada');
        onRemoved(item.id);
      } else showToast('No se pudo eliminar la publicación', 'error');
    }

    /** The video's own `saved` counter stays as it is. */
    async function removeFromSaved({ id }: ProfileItem): Promise<void> {
      if (isUnsaving.current) return;
      isUnsaving.current = true;
      if (await deleteRecord('REMOVE SAVED VIDEO', recordAt(COLLECTIONS.users, me ?? '', 'savedVideos', id))) {
        showToast('Video eliminado de guardados', 'info');
        onRemoved(id);
      } else showToast('No se pudo quitar de guardados', 'error');
      isUnsaving.current = false;
    }

    function optionFor(item: ProfileItem): TileOption | undefined {
      // Only its owner gets to see the saved list.
      if (section === 'saved') return { label: 'Quitar de guardados', run: () => removeFromSaved(item) };
      if (!isOwner(item, me)) return undefined;
      const actions = { onEdit: () => router.push(editRoute(item)), onDelete: () => deleteItem(item) };
      return { label: 'Opciones de publicación', run: () => openManageContent(actions) };
    }

    return { open, optionFor };
  }, [section, onRemoved, router, me]);
}

/** Resolves with whether it worked. */
async function deleteRecord(logTag: string, record: DocumentReference<unknown>): Promise<boolean> {
  try {
    await writeNow((transaction) => transaction.delete(record));
    return true;
  } catch (error) {
    logFailure(logTag, error);
    return false;
  }
}
