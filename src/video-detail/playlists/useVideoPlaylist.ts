import { useState } from 'react';
import { useKeyedText } from '@/i18n/useKeyedText';
import { errorCode } from '@/platform/errorCode';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useSheet } from '@/shell/sheets/useSheet';
import { showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import { useStillHere } from '../useStillHere';
import { addVideoToPlaylist, createPlaylist, deletePlaylist, type Playlist } from './playlists';
import { useMyPlaylists } from './useMyPlaylists';

/** The sheets in which people put a video into a playlist, and manage their playlists. */
export function useVideoPlaylist(videoId: string, videoThumbnail: string) {
  const t = useKeyedText();
  const uid = useUid();
  const { playlists, reload } = useMyPlaylists();
  const stillHere = useStillHere();
  const addSheet = useSheet();
  const mineSheet = useSheet();
  const createSheet = useSheet();
  const [createsFor, setCreatesFor] = useState<'video' | 'list'>('list');

  const openAddToPlaylist = () => {
    if (!uid) return showAlert(t('login_required'), t('login_required_playlist'));
    addSheet.present();
    void reload();
  };
  const openMyPlaylists = () => {
    if (!uid) return;
    mineSheet.present();
    void reload();
  };
  const createFromAdd = () => {
    setCreatesFor('video');
    addSheet.close(createSheet.present);
  };
  const createFromMine = () => {
    setCreatesFor('list');
    mineSheet.close(createSheet.present);
  };

  /** Runs a change. When it fails, the sheet that asked for it stays open. */
  const change = async <T>(label: string, work: () => Promise<T>, then: (result: T) => void) => {
    try {
      const result = await work();
      await reload();
      if (stillHere.current) then(result);
    } catch (error) {
      console.warn(label, errorCode(error));
      if (stillHere.current) showSafetyFailure(error);
    }
  };

  const handleCreatePlaylist = (name: string) => {
    const isForVideo = createsFor === 'video';
    return change(
      'CREATE PLAYLIST ERROR:',
      () => createPlaylist({ name, ...(isForVideo && { videoId, thumbnail: videoThumbnail }) }),
      () =>
        createSheet.close(() => {
          if (isForVideo) showAlert(t('playlist_added_title'), t('playlist_added_created'));
          else mineSheet.present();
        }),
    );
  };

  const handleAddVideoToPlaylist = (playlistId: string) =>
    change(
      'ADD VIDEO PLAYLIST ERROR:',
      () => addVideoToPlaylist(playlistId, videoId, videoThumbnail),
      (isNew) => {
        const kind = isNew ? 'playlist_added' : 'playlist_already_added';
        addSheet.close(() => showAlert(t(`${kind}_title`), t(`${kind}_message`)));
      },
    );

  const confirmDelete = ({ id }: Playlist) => {
    const remove = () =>
      change(
        'DELETE PLAYLIST ERROR:',
        () => deletePlaylist(id),
        () => undefined,
      );
    showAlert('Eliminar playlist', '¿Quieres eliminar esta playlist?', [
      { text: 'Cancelar', style: 'cancel' },
      { text: 'Eliminar', style: 'destructive', onPress: () => void remove() },
    ]);
  };

  return {
    ...{ addSheet, mineSheet, createSheet, playlists, openAddToPlaylist, openMyPlaylists },
    ...{ createFromAdd, createFromMine, handleCreatePlaylist, handleAddVideoToPlaylist, confirmDelete },
  };
}
