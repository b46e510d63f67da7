import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { ContentWatchScreen } from '@/video-detail/watch/ContentWatchScreen';

export default function ContentWatchRoute() {
  return <ContentWatchScreen id={firstParam(useLocalSearchParams().id) ?? ''} />;
}
