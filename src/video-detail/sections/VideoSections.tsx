import { memo, type RefObject } from 'react';
import { View } from 'react-native';
import { firstFilled } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { ReportSheet } from '@/widgets/report/ReportSheet';
import { shareVideo } from '../actions/shareVideo';
import { useVideoReport } from '../actions/useVideoReport';
import { VideoActions } from '../actions/VideoActions';
import { VideoDescription } from '../actions/VideoDescription';
import { useVideoCreator } from '../creator/useVideoCreator';
import { VideoInfo } from '../creator/VideoInfo';
import { useVideoLike } from '../engagement/useVideoLike';
import { useVideoSave } from '../engagement/useVideoSave';
import { PlaylistSheets } from '../playlists/PlaylistSheets';
import { useVideoPlaylist } from '../playlists/useVideoPlaylist';
import type { PagePhase } from '../screen/useMinimizeDrag';
import type { VideoDetail } from '../video/useVideoDetail';
import { videoMetadata } from '../video/videoMetadata';

interface PageProps {
  video: StoredRecord;
  /** Nothing opens on a page that is on its way out. */
  phase: RefObject<PagePhase>;
}

/** What stands under the player. */
export function VideoSections({ detail, ...page }: PageProps & { detail: VideoDetail }) {
  const { author, isFollowing, setVideo, setIsFollowing, setAuthorFollowers } = detail;
  return <Sections {...page} {...{ author, isFollowing, setVideo, setIsFollowing, setAuthorFollowers }} />;
}

type AuthorState = Pick<VideoDetail, 'author' | 'isFollowing' | 'setVideo' | 'setIsFollowing' | 'setAuthorFollowers'>;

// While its video plays, the page is drawn anew twice a second.
const Sections = memo(function Sections({ video, phase, author, setVideo, ...follow }: PageProps & AuthorState) {
  const { id } = video;
  const creator = useVideoCreator(video, follow);
  const { liked, likeCount, toggleLike } = useVideoLike({ video, setVideo });
  const { saved, toggleSave } = useVideoSave(id);
  const { reportSheet, submitReport } = useVideoReport(id);
  const playlist = useVideoPlaylist(id, videoMetadata(video).videoThumbnail);
  const whileOpen = (action: () => unknown) => () => (phase.current === 'open' ? action() : undefined);
  return (
    <View>
      <VideoInfo video={video} author={author} creator={creator} />
      <VideoActions
        liked={liked}
        likeCount={likeCount}
        saved={saved}
        onLike={whileOpen(toggleLike)}
        onShare={() => shareVideo(id)}
        onSave={whileOpen(toggleSave)}
        onAddToPlaylist={whileOpen(playlist.openAddToPlaylist)}
        onOpenMyPlaylists={whileOpen(playlist.openMyPlaylists)}
        onReport={whileOpen(reportSheet.present)}
      />
      <VideoDescription description={firstFilled(video, ['description', 'descripcion', 'caption'])} />
      <ReportSheet sheet={reportSheet} onSubmit={submitReport} />
      <PlaylistSheets videoId={id} playlist={playlist} phase={phase} />
    </View>
  );
});
