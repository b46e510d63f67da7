import { useRouter } from 'expo-router';
import { useMemo, useRef } from 'react';
import { logFailure } from '@/platform/errorCode';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { useUid } from '@/services/session';
import { removeSaved } from '@/services/videos/savedVideos';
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
      const record = recordAt(getCollectionName(item), item.id);
      if (
        await hasWorked(
          'DELETE POST',
          writeNow((transaction) => transaction.delete(record)),
        )
      ) {
        showToast('Publicación eliminada');
        onRemoved(item.id);
      } else showToast('No se pudo eliminar la publicación', 'error');
    }

    async function removeFromSaved(item: ProfileItem): Promise<void> {
      if (isUnsaving.current) return;
      isUnsaving.current = true;
      if (await hasWorked('REMOVE SAVED VIDEO', removeSaved(item.id))) {
        showToast('Video eliminado de guardados', 'info');
        onRemoved(item.id);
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

async function hasWorked(logTag: string, write: Promise<void>): Promise<boolean> {
  try {
    await write;
    return true;
  } catch (error) {
    logFailure(logTag, error);
    return false;
  }
}
