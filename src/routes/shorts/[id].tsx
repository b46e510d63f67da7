import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { ShortsScreen } from '@/shorts-stories/shorts/ShortsScreen';

export default function ShortsRoute() {
  const id = firstParam(useLocalSearchParams().id) ?? 'feed';
  return <ShortsScreen key={id} requestedId={id === 'feed' ? '' : id} />;
}
