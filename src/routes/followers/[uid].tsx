import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { FollowersScreen } from '@/profiles/people/FollowersScreen';

export default function FollowersUidRoute() {
  const { uid, type } = useLocalSearchParams();
  return (
    <FollowersScreen uid={firstParam(uid) ?? ''} mode={firstParam(type) === 'following' ? 'following' : 'followers'} />
  );
}
