import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { UserProfileScreen } from '@/profiles/page/UserProfileScreen';

export default function UserUidRoute() {
  return <UserProfileScreen uid={firstParam(useLocalSearchParams().uid)} />;
}
