import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuInviteFriendsRoute() {
  return <ComingScreen />;
}
