import { useState } from 'react';
import type { StoredRecord } from '@/records/storedRecord';
import { useUid } from '@/services/session';
import { isLikedBy, likersOf, storeVideoLike, withLike } from '@/services/videos/videoLikes';
import { showFailure } from '@/shell/feedback/toast';
import { recentVideos } from '../video/useVideoDetail';

/** The user's like of a video: shown at once, and taken back with a message when it can't be stored. */
export function useVideoLike(video: StoredRecord) {
  const uid = useUid();
  // The user's last choice on this page overrides the record, which may have been read before it.
  const [choice, setChoice] = useState<boolean | null>(null);
  const shown = uid && choice !== null ? withLike(video, uid, choice) : video;
  const liked = uid !== null && isLikedBy(uid, shown);

  /** Calls must not overlap: a `Tap` sees to that. */
  const toggleLike = async (): Promise<void> => {
    if (!uid) return;
    setChoice(!liked);
    try {
      await storeVideoLike(video, !liked);
      if (recentVideos.get(video.id)) recentVideos.set(video.id, withLike(video, uid, !liked));
    } catch (error) {
      setChoice(choice);
      showFailure('VIDEO LIKE WRITE', error, 'No se pudo actualizar el Me gusta.');
    }
  };

  return { liked, likeCount: likersOf(shown).length, toggleLike };
}
