import type { RefObject } from 'react';
import type { PagePhase } from '../screen/useMinimizeDrag';
import { AddToPlaylistSheet } from './AddToPlaylistSheet';
import { CreatePlaylistModal } from './CreatePlaylistModal';
import { MyPlaylistsSheet } from './MyPlaylistsSheet';
import { usePlayPlaylist } from './usePlayPlaylist';
import type { useVideoPlaylist } from './useVideoPlaylist';

interface PlaylistSheetsProps {
  playlist: ReturnType<typeof useVideoPlaylist>;
  phase: RefObject<PagePhase>;
}

export function PlaylistSheets({ playlist, phase }: PlaylistSheetsProps) {
  const { playPlaylist, isPreparing } = usePlayPlaylist(phase);
  const { mineSheet, playlists } = playlist;
  const play = async (id: string) => {
    if (await playPlaylist(id)) mineSheet.close();
  };
  return (
    <>
      <AddToPlaylistSheet
        sheet={playlist.addSheet}
        playlists={playlists}
        onCreatePlaylist={() => playlist.createFrom(playlist.addSheet)}
        onSave={playlist.handleAddVideoToPlaylist}
      />
      <MyPlaylistsSheet
        sheet={mineSheet}
        playlists={isPreparing ? { state: 'loading' } : playlists}
        onCreatePlaylist={() => playlist.createFrom(mineSheet)}
        onPlay={({ id }) => void play(id)}
        onDelete={playlist.confirmDelete}
      />
      <CreatePlaylistModal sheet={playlist.createSheet} onCreate={playlist.handleCreatePlaylist} />
    </>
  );
}
