import { useLocalSearchParams } from 'expo-router';
import { PostDetailScreen } from '@/community/post/PostDetailScreen';
import { firstParam } from '@/platform/links/firstParam';

export default function PostRoute() {
  return <PostDetailScreen postId={firstParam(useLocalSearchParams().id) ?? ''} />;
}
