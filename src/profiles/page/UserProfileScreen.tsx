import { Redirect } from 'expo-router';
import { useUid } from '@/services/session';
import { usePageBottom } from '@/shell/layout/Page';
import { ProfileScreen } from './ProfileScreen';

/** Somebody else's profile, outside the tabs. */
export function UserProfileScreen({ uid }: { uid: string | undefined }) {
  const me = useUid();
  const bottomRoom = usePageBottom();
  if (!uid) return null;
  if (uid === me) return <Redirect href="/(tabs)/profile" />;
  return <ProfileScreen key={uid} uid={uid} bottomRoom={bottomRoom} />;
}
