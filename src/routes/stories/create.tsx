import { useLocalSearchParams } from 'expo-router';
import { CreateStoryScreen } from '@/creation/story/CreateStoryScreen';
import { getIncomingMedia } from '@/creation/story/storyMedia';
import { firstParam } from '@/platform/links/firstParam';

export default function CreateStoryRoute() {
  const params = Object.entries(useLocalSearchParams()).map(([name, value]) => [name, firstParam(value)]);
  const incoming = getIncomingMedia(Object.fromEntries(params));
  return <CreateStoryScreen key={incoming?.uri} incoming={incoming} />;
}
