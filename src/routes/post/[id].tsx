import { useLocalSearchParams } from 'expo-router';
import { PostDetailScreen } from '@/community/post/PostDetailScreen';
import { firstParam } from '@/platform/links/firstParam';

export default function PostRoute() {
  const { id, comments } = useLocalSearchParams();
  return <PostDetailScreen postId={firstParam(id) ?? ''} showsComments={comments === 'open'} />;
}
