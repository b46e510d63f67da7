import { useLocalSearchParams } from 'expo-router';
import { GroupDetailScreen } from '@/community/groups/page/GroupDetailScreen';

export default function GroupRoute() {
  const { id } = useLocalSearchParams<{ id?: string | string[] }>();
  return <GroupDetailScreen groupId={typeof id === 'string' ? id : ''} />;
}
