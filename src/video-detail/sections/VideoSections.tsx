/*
 * Joins the like, save, playlist and comment hooks to one row of buttons, and mounts the sheets
 * that those buttons open. Most presses first pass a check of the page's phase, so a page being
 * dragged or left ignores them; sharing goes ahead without it. The comments open from a press or
 * from showsComments, and both ways go through the same test of whether the video accepts them.
 */
import { memo, type RefObject, useEffect, useState } from 'react';
import { View } from 'react-native';
import { COLLECTIONS } from '@/records/collections';
import { firstFilled } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import type { Person } from '@/services/people/userRecord';
import { acceptsComments } from '@/services/posts/post';
import { showToast } from '@/shell/feedback/toast';
import { useLatest } from '@/state/useLatest';
import { reportVideo } from '../actions/reportVideo';
import { shareVideo } from '../actions/shareVideo';
import { VideoActions } from '../actions/VideoActions';
import { VideoDescription } from '../actions/VideoDescription';
import { CommentsBottomSheet } from '../comments/CommentsBottomSheet';
import { useCommentsAhead } from '../comments/useComments';
import { VideoInfo } from '../creator/VideoInfo';
import { useVideoLike } from '../engagement/useVideoLike';
import { useVideoSave } from '../engagement/useVideoSave';
import { PlaylistSheets } from '../playlists/PlaylistSheets';
import { useVideoPlaylist } from '../playlists/useVideoPlaylist';
import type { PagePhase } from '../screen/useMinimizeDrag';
import { videoMetadata } from '../video/videoMetadata';

interface VideoSectionsProps {
  video: VideoRecord;
  /** Null until they are known. */
  author: Person | null;
  /** Nothing opens on a page that is on its way out. */
  phase: RefObject<PagePhase>;
  /** Whether the comments are open from the start. */
  showsComments: boolean;
}

/** Everything below the player. Memoised, because the page renders again at every change of the player's state. */
export const VideoSections = memo(function VideoSections({ video, author, phase, showsComments }: VideoSectionsProps) {
  const { id } = video;
  const { liked, likeCount, toggleLike } = useVideoLike(video);
  const { saved, toggleSave } = useVideoSave(video);
  // Starts closed even when showsComments is set, since the effect below has to ask
  // acceptsComments first and may show a toast instead.
  const [commentsOpen, setCommentsOpen] = useState(false);
  useCommentsAhead(id);
  const playlist = useVideoPlaylist(id, videoMetadata(video).videoThumbnail);
  const openComments = () =>
    acceptsComments(video) ? setCommentsOpen(true) : showToast('Comentarios desactivados', 'info');
  // openComments is a new function at each render. As a dependency of the effect it would run it
  // again every time, and comments that the user had closed would open again.
  const latest = useLatest(openComments);
  useEffect(() => {
    if (showsComments) latest.current();
  }, [showsComments]);
  // The phase is a ref, so its changes cause no render. It has to be read at the press, inside the
  // returned function, not while the buttons are drawn.
  const whileOpen = (action: () => unknown) => () => (phase.current === 'open' ? action() : undefined);
  return (
    <View>
      <VideoInfo video={video} author={author} />
      <VideoActions
        liked={liked}
        likeCount={likeCount}
        saved={saved}
        onLike={whileOpen(toggleLike)}
        onComment={whileOpen(openComments)}
        onShare={() => shareVideo(id)}
        onSave={whileOpen(toggleSave)}
        onAddToPlaylist={whileOpen(playlist.openAddToPlaylist)}
        onOpenMyPlaylists={whileOpen(playlist.openMyPlaylists)}
        onReport={whileOpen(() => reportVideo(id, COLLECTIONS.videos))}
      />
      <VideoDescription description={firstFilled(video, ['description', 'descripcion', 'caption'])} />
      {commentsOpen && <CommentsBottomSheet videoId={id} onClose={() => setCommentsOpen(false)} />}
      <PlaylistSheets playlist={playlist} phase={phase} />
    </View>
  );
});
