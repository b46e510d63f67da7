import { ComingScreen } from '@/start/ComingScreen';

export default function MenuInviteFriendsRoute() {
  return <ComingScreen />;
}
