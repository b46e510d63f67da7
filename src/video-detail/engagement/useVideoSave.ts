import type { VideoRecord } from '@/records/video';
import { useUid } from '@/services/session';
import { useSaved } from '@/services/videos/savedVideos';
import { askToSignIn, showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';
import { useStillHere } from '../useStillHere';

/** Whether the signed-in person saved a video, and the change of it. */
export function useVideoSave(video: VideoRecord) {
  const uid = useUid();
  const { isSaved, toggleSaved } = useSaved();
  const saved = isSaved(video.id, video);
  const stillHere = useStillHere();

  const toggleSave = async (): Promise<void> => {
    if (!uid) return askToSignIn();
    try {
      await toggleSaved(video.id, saved);
    } catch (error) {
      if (stillHere.current) showSafetyFailure(error);
    }
  };
  return { saved, toggleSave };
}
