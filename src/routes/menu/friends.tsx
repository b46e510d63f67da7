import { ComingScreen } from '@/start/ComingScreen';

export default function MenuFriendsRoute() {
  return <ComingScreen />;
}
