import { type Href, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { isRecordId } from '@/records/recordId';
import { useUid } from '@/services/session';

function profilePage(uid: string, me: string | null): Href | undefined {
  if (uid === me) return '/(tabs)/profile';
  return isRecordId(uid) ? { pathname: '/user/[uid]', params: { uid } } : undefined;
}

/** The address of somebody's profile page; for the user themself, the profile tab. */
export function useProfilePage(uid: string): Href | undefined {
  return profilePage(uid, useUid());
}

/** Opens that page from a menu. What is pressed directly takes its address as `href`. */
export function useOpenProfile(): (uid: string) => void {
  const router = useRouter();
  const me = useUid();
  return useCallback(
    (uid) => {
      const page = profilePage(uid, me);
      if (page) router.push(page);
    },
    [router, me],
  );
}
