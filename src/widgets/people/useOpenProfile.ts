import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { isRecordId } from '@/records/recordId';
import { useUid } from '@/services/session';

/** Opens somebody's profile page; for the user themself, the profile tab. */
export function useOpenProfile(): (uid: string) => void {
  const router = useRouter();
  const me = useUid();
  return useCallback(
    (uid) => {
      if (uid === me) router.push('/(tabs)/profile');
      else if (isRecordId(uid)) router.push({ pathname: '/user/[uid]', params: { uid } });
    },
    [router, me],
  );
}
