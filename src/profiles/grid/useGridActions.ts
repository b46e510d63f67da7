import { useRouter } from 'expo-router';
import { useMemo, useRef } from 'react';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { togglePostSave } from '@/services/posts/postActions';
import { useUid } from '@/services/session';
import { removeSaved } from '@/services/videos/savedVideos';
import { showAlert } from '@/shell/dialogs/showAlert';
import { showToast } from '@/shell/feedback/toast';
import { deletePublication } from '@/widgets/manage-content/deletePublication';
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

    async function deleteItem(item: ProfileItem): Promise<void> {
      if (await deletePublication(getCollectionName(item), item.id)) onRemoved(item.id);
    }

    async function removeFromSaved(item: ProfileItem): Promise<void> {
      if (isUnsaving.current) return;
      isUnsaving.current = true;
      const isPost = getCollectionName(item) === COLLECTIONS.posts;
      try {
        await (isPost ? togglePostSave(item.id, false) : removeSaved(item.id));
        showToast(isPost ? 'Eliminado de guardados' : 'Video eliminado de guardados', 'info');
        onRemoved(item.id);
      } catch (error) {
        logFailure('REMOVE SAVED', error);
        showToast('No se pudo quitar de guardados', 'error');
      }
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
