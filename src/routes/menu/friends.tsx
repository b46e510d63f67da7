import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuFriendsRoute() {
  return <ComingScreen />;
}
