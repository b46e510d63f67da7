import { useLocalSearchParams } from 'expo-router';
import { VideoDetailV2 } from '@/video-detail/VideoDetailV2';

export default function VideoDetailRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  const first = Array.isArray(id) ? id[0] : id;
  return <VideoDetailV2 videoId={first?.trim() ?? ''} />;
}
