import { useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import type { StoredRecord } from '@/records/storedRecord';
import { useUid } from '@/services/session';
import { isLikedBy, likersOf, storeVideoLike, withLike } from '@/services/videos/videoLikes';

interface Options {
  video: StoredRecord;
  /** Changes the held record. */
  setVideo: (change: (held: StoredRecord | null) => StoredRecord | null) => void;
}

/** The signed-in person's like of a video: shown at once, taken back when it can't be stored. */
export function useVideoLike({ video, setVideo }: Options) {
  const uid = useUid();
  /** Until it is stored, the record may be read anew without it. */
  const [wish, setWish] = useState<boolean | null>(null);
  const shown = uid && wish !== null ? withLike(video, uid, wish) : video;
  const liked = uid !== null && isLikedBy(uid, shown);

  const toggleLike = async (): Promise<void> => {
    if (!uid || wish !== null) return;
    const keep = (isLiked: boolean) =>
      setVideo((held) => (held?.id === video.id ? withLike(held, uid, isLiked) : held));
    setWish(!liked);
    keep(!liked);
    try {
      await storeVideoLike(video, !liked);
      keep(!liked);
    } catch (error) {
      console.warn('VIDEO LIKE WRITE ERROR:', errorCode(error));
      keep(liked);
    }
    setWish(null);
  };

  return { liked, likeCount: likersOf(shown).length, toggleLike, processingLike: wish !== null };
}
