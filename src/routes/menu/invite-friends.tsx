import { InviteFriendsScreen } from '@/rewards/invite/InviteFriendsScreen';

export default function MenuInviteFriendsRoute() {
  return <InviteFriendsScreen />;
}
