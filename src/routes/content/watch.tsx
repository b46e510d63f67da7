import { useLocalSearchParams } from 'expo-router';
import { ContentWatchScreen } from '@/video-detail/watch/ContentWatchScreen';

export default function ContentWatchRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  return <ContentWatchScreen id={(Array.isArray(id) ? id[0] : id) ?? ''} />;
}
