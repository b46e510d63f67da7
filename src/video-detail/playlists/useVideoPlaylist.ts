import { useState } from 'react';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { withDeadline } from '@/services/data/deadline';
import { useListLoad } from '@/services/data/usePagedLoad';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { type SheetState, useSheet } from '@/shell/sheets/useSheet';
import { showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import { useStillHere } from '../useStillHere';
import { READ_TIMEOUT_MS } from '../video/requestVideo';
import {
  addVideoToPlaylist,
  createPlaylist,
  deletePlaylist,
  getMyPlaylists,
  newPlaylistId,
  type Playlist,
} from './playlists';

const WRITE_TIMEOUT_MS = 12_000;

/** The sheets in which people put a video into a playlist, and manage their playlists. */
export function useVideoPlaylist(videoId: string, videoThumbnail: string) {
  const t = useKeyedText();
  const uid = useUid();
  // The playlists are first read when a sheet opens.
  const [isNeeded, setIsNeeded] = useState(false);
  const options = { enabled: isNeeded, timeoutMs: READ_TIMEOUT_MS, log: 'LOAD PLAYLISTS' };
  const { load: playlists, refresh } = useListLoad(['playlists', uid], () => getMyPlaylists(), options);
  // After a failure the list that is shown stays; without one, the load's error state shows.
  const reload = () => refresh().catch(() => undefined);
  const stillHere = useStillHere();
  const addSheet = useSheet();
  const mineSheet = useSheet();
  const createSheet = useSheet();
  const [draft, setDraft] = useState({ id: '', isForVideo: false });

  const openList = (sheet: SheetState) => {
    sheet.present();
    if (isNeeded) void reload();
    setIsNeeded(true);
  };
  const openAddToPlaylist = () =>
    uid ? openList(addSheet) : showAlert(t('login_required'), t('login_required_playlist'));
  const openMyPlaylists = () => uid && openList(mineSheet);
  const createFrom = (sheet: SheetState) => {
    setDraft({ id: newPlaylistId(), isForVideo: sheet === addSheet });
    sheet.close(createSheet.present);
  };

  /** Runs a change. When it fails, the sheet that asked for it stays open. */
  const change = async <T>(tag: string, work: Promise<T>, then?: (result: T) => void) => {
    try {
      const result = await withDeadline(work, WRITE_TIMEOUT_MS, 'deadline-exceeded');
      await reload();
      if (stillHere.current) then?.(result);
    } catch (error) {
      logFailure(tag, error);
      if (stillHere.current) showSafetyFailure(error);
    }
  };

  const handleCreatePlaylist = (name: string) => {
    const { id, isForVideo } = draft;
    return change(
      'CREATE PLAYLIST',
      createPlaylist({ id, name, ...(isForVideo && { videoId, thumbnail: videoThumbnail }) }),
      () =>
        createSheet.close(() => {
          if (isForVideo) showAlert(t('playlist_added_title'), t('playlist_added_created'));
          else mineSheet.present();
        }),
    );
  };

  const handleAddVideoToPlaylist = (playlistId: string) =>
    change('ADD VIDEO PLAYLIST', addVideoToPlaylist(playlistId, videoId, videoThumbnail), (isNew) => {
      const kind = isNew ? 'playlist_added' : 'playlist_already_added';
      addSheet.close(() => showAlert(t(`${kind}_title`), t(`${kind}_message`)));
    });

  const confirmDelete = ({ id }: Playlist) => {
    const remove = () => change('DELETE PLAYLIST', deletePlaylist(id));
    showAlert('Eliminar playlist', '¿Quieres eliminar esta playlist?', [
      { text: 'Cancelar', style: 'cancel' },
      { text: 'Eliminar', style: 'destructive', onPress: () => void remove() },
    ]);
  };

  return {
    addSheet,
    mineSheet,
    createSheet,
    playlists,
    openAddToPlaylist,
    openMyPlaylists,
    createFrom,
    handleCreatePlaylist,
    handleAddVideoToPlaylist,
    confirmDelete,
  };
}
