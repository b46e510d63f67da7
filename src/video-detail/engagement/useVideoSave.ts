import { useUid } from '@/services/session';
import { useSaved } from '@/services/videos/savedVideos';
import { askToSignIn, showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import { useStillHere } from '../useStillHere';

/** Whether the signed-in person saved a video, and the change of it. */
export function useVideoSave(videoId: string) {
  const uid = useUid();
  const { isSaved, toggleSaved } = useSaved();
  const stillHere = useStillHere();

  const toggleSave = async (): Promise<void> => {
    if (!uid) return askToSignIn();
    try {
      await toggleSaved(videoId);
    } catch (error) {
      if (stillHere.current) showSafetyFailure(error);
    }
  };
  return { saved: isSaved(videoId), toggleSave };
}
