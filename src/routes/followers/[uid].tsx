import { ComingScreen } from '@/shell/start/ComingScreen';

export default function FollowersUidRoute() {
  return <ComingScreen />;
}
