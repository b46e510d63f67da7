import { useState } from 'react';
import type { VideoRecord } from '@/records/video';
import { useUid } from '@/services/session';
import { isLikedBy, likersOf, storeVideoLike, withLike } from '@/services/videos/videoLikes';
import { showFailure } from '@/shell/feedback/toast';
import { recentVideos } from '../video/useVideoDetail';

interface LikeOptions {
  /** False: the like doesn't count towards the missions. */
  forMissions?: boolean;
  onStored?: (video: VideoRecord) => void;
}

/** The user's like of a video: shown at once, and taken back with a message when it can't be stored. */
export function useVideoLike(video: VideoRecord, { forMissions, onStored }: LikeOptions = {}) {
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
      await storeVideoLike(video, !liked, forMissions);
      const stored = withLike(video, uid, !liked);
      if (recentVideos.get(video.id)) recentVideos.set(video.id, stored);
      onStored?.(stored);
    } catch (error) {
      setChoice(choice);
      showFailure('VIDEO LIKE WRITE', error, 'No se pudo actualizar el Me gusta.');
    }
  };

  return { liked, likeCount: likersOf(shown).length, toggleLike };
}
