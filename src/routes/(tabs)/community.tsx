import { CommunityScreen } from '@/community/CommunityScreen';

export default function TabsCommunityRoute() {
  return <CommunityScreen />;
}
