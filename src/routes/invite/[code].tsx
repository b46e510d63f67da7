import { useLocalSearchParams } from 'expo-router';
import { InvitationLink } from '@/accounts/invitations/InvitationLink';

export default function InviteCodeRoute() {
  const { code = '' } = useLocalSearchParams<{ code: string }>();
  return <InvitationLink code={code} />;
}
