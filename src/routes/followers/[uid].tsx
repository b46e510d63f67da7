import { ComingScreen } from '@/start/ComingScreen';

export default function FollowersUidRoute() {
  return <ComingScreen />;
}
