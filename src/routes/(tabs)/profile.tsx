import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { ProfileTabScreen } from '@/profiles/page/ProfileTabScreen';

export default function TabsProfileRoute() {
  return <ProfileTabScreen uid={firstParam(useLocalSearchParams().uid)} />;
}
