import { useRouter } from 'expo-router';
import { COLLECTIONS } from '@/records/collections';
import { isRestricted, reviewStateOf } from '@/records/reviewState';
import type { VideoRecord } from '@/records/video';
import { useReviewChange } from '@/services/content/useReviewChange';
import { readRecord } from '@/services/data/readRecord';
import { REVIEW_LOOK, SAFETY_PAGE } from '@/widgets/review/reviewLook';
import { StateCard } from '../overlay/StateCard';

interface ShortInReviewProps {
  short: VideoRecord;
  onChanged: (record: VideoRecord) => void;
}

/** Stands on an own short that can't be played before the review decides. */
export function ShortInReview({ short, onChanged }: ShortInReviewProps) {
  const router = useRouter();
  const review = reviewStateOf(short);
  const readAgain = async () => {
    const record = await readRecord(COLLECTIONS.videos, short.id);
    if (record) onChanged(record);
  };
  useReviewChange(COLLECTIONS.videos, short.id, readAgain, review);

  const { icon, label } = REVIEW_LOOK[review === 'shown' ? 'pending' : review];
  return isRestricted(review) ? (
    <StateCard
      icon={icon}
      title={label}
      action={{ title: SAFETY_PAGE.title, onPress: () => router.push(SAFETY_PAGE.path) }}
    />
  ) : (
    <StateCard icon={icon} title={label} text="Tu publicación estará disponible cuando termine la revisión." />
  );
}
