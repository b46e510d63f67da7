import { useNavigation } from 'expo-router';
import type { BottomTabNavigationProp } from 'expo-router/js-tabs';
import { useEffect } from 'react';
import { useUid } from '@/services/session';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { ProfileScreen } from './ProfileScreen';

/** The profile tab: the user's own page, or that of the person whom the address names. */
export function ProfileTabScreen({ uid }: { uid: string | undefined }) {
  const me = useUid();
  const bottomRoom = useBottomRoom();
  const navigation = useNavigation<BottomTabNavigationProp<{ profile: { uid?: string } }>>();

  // A tab keeps its parameters: without this, its button would lead to the other person from now on.
  useEffect(() => {
    if (uid) return navigation.addListener('tabPress', () => navigation.setParams({ uid: undefined }));
  }, [navigation, uid]);

  const shown = uid || me;
  return shown ? <ProfileScreen key={shown} uid={shown} bottomRoom={bottomRoom} /> : null;
}
