import { nativePlaybackQueue } from '@/playback/nativePlaybackQueue';
import type { PlaybackItem } from '@/playback/playbackItem';
import { auth } from '@/shell/backend/firebase';
import { requestVideo, videoReadDeadline } from '../video/requestVideo';
import { getPlaylist } from './playlists';

const MOST_VIDEOS = 50;

/** An own playlist as the player takes it. Videos that are gone or withdrawn are left out. */
export async function preparePlaylistPlayback(id: string): Promise<PlaybackItem[]> {
  const uid = auth.currentUser?.uid;
  const playlist = uid ? await videoReadDeadline(getPlaylist(id)) : null;
  if (!playlist) throw new Error('playlist-unavailable');

  const ids = [...new Set(playlist.videoIds)].slice(0, MOST_VIDEOS);
  const videos = await Promise.all(ids.map(requestVideo)).catch(() => {
    throw new Error('playlist-read-failed');
  });
  if (auth.currentUser?.uid !== uid) throw new Error('playlist-unavailable');
  const marks = { playlistId: id, playlistName: playlist.name };
  return nativePlaybackQueue(
    videos.flatMap((video) => (video ? { ...video, ...marks } : [])),
    '',
  );
}
