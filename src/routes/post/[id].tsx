import { useLocalSearchParams } from 'expo-router';
import { PostDetailScreen } from '@/community/post/PostDetailScreen';

export default function PostRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  return <PostDetailScreen postId={[id].flat()[0] ?? ''} />;
}
