import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { StoryViewer } from '@/shorts-stories/stories/StoryViewer';

export default function StoryRoute() {
  const id = firstParam(useLocalSearchParams().id) ?? '';
  return <StoryViewer key={id} storyId={id} />;
}
