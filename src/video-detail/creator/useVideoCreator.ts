import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useKeyedText } from '@/i18n/useKeyedText';
import { errorCode } from '@/platform/errorCode';
import type { StoredRecord } from '@/records/storedRecord';
import { subscribeToFollowingUser } from '@/services/follows/followState';
import { followUser, unfollowUser } from '@/services/follows/follows';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { authorUid } from '../video/requestVideo';
import type { VideoDetail } from '../video/useVideoDetail';

type FollowState = Pick<VideoDetail, 'isFollowing' | 'setIsFollowing' | 'setAuthorFollowers'>;

export type VideoCreator = ReturnType<typeof useVideoCreator>;

/** Who made a video, and whether the signed-in person follows them. */
export function useVideoCreator(video: StoredRecord, { isFollowing, setIsFollowing, setAuthorFollowers }: FollowState) {
  const t = useKeyedText();
  const router = useRouter();
  const uid = useUid();
  const creatorId = authorUid(video);
  const isMyVideo = creatorId !== '' && creatorId === uid;
  /** Until it is stored. */
  const [wish, setWish] = useState<boolean | null>(null);

  useEffect(
    () => (uid ? subscribeToFollowingUser(creatorId, setIsFollowing) : undefined),
    [uid, creatorId, setIsFollowing],
  );

  /** Does what the button said. Gives whether the person is followed then. */
  const follow = async (wanted: boolean): Promise<boolean> => {
    if (!uid) {
      showAlert(t('login_required'), t('login_required_follow'));
      return false;
    }
    if (!creatorId || isMyVideo || wish !== null) return isFollowing;
    setWish(wanted);
    try {
      await (wanted ? followUser(creatorId) : unfollowUser(creatorId));
      setIsFollowing(wanted);
      if (wanted !== isFollowing) setAuthorFollowers((count) => count + (wanted ? 1 : -1));
      return wanted;
    } catch (error) {
      console.warn('VIDEO DETAIL FOLLOW ERROR:', errorCode(error));
      return isFollowing;
    } finally {
      setWish(null);
    }
  };

  const openCreatorProfile = () => {
    if (isMyVideo) router.push('/(tabs)/profile');
    else if (creatorId) router.push({ pathname: '/user/[uid]', params: { uid: creatorId } });
  };

  return { creatorId, isMyVideo, isFollowing: wish ?? isFollowing, follow, openCreatorProfile };
}
