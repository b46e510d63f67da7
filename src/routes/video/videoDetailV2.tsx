import { useLocalSearchParams } from 'expo-router';
import { firstParam, type Param } from '@/platform/links/firstParam';
import { MusicDetail } from '@/video-detail/music/MusicDetail';
import { VideoDetailV2 } from '@/video-detail/VideoDetailV2';

const normalizeParam = (value: Param) => firstParam(value)?.trim() ?? '';

export default function VideoDetailRoute() {
  const params = useLocalSearchParams<{ id?: Param; mediaType?: Param; comments?: Param }>();
  const id = normalizeParam(params.id);
  const isSong = normalizeParam(params.mediaType).toLowerCase() === 'music';
  return isSong ? (
    <MusicDetail trackId={id} />
  ) : (
    <VideoDetailV2 key={id} videoId={id} showsComments={params.comments === 'open'} />
  );
}
