import { useLocalSearchParams } from 'expo-router';
import { VideoDetailV2 } from '@/video-detail/VideoDetailV2';

export default function VideoDetailRoute() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  return <VideoDetailV2 videoId={id ?? ''} />;
}
