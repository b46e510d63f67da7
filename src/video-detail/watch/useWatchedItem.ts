import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import { preserveHomeOnReturn } from '@/services/content/homeReturn';
import { useUid } from '@/services/session';

/** Keeps the external player on the screen's item. Returns the function that moves both to another item. */
export function useWatchedItem(id: string): (id: string) => void {
  const router = useRouter();
  const uid = useUid();
  const { open, minimize } = useExternalVideo();
  // Also on return from a page above: the player was minimised meanwhile, and the screen has faded with it.
  useFocusEffect(
    useCallback(() => {
      if (uid) open(id);
    }, [open, id, uid]),
  );
  useEffect(
    () => () => {
      preserveHomeOnReturn();
      minimize();
    },
    [minimize],
  );
  return useCallback(
    (chosen) => {
      open(chosen, { autoplay: true });
      router.setParams({ id: chosen });
    },
    [open, router],
  );
}
