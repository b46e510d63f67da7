import { COLLECTIONS } from '@/records/collections';
import { reviewStateOf } from '@/records/reviewState';
import type { VideoRecord } from '@/records/video';
import { useReviewChange } from '@/services/content/useReviewChange';
import { readRecord } from '@/services/data/readRecord';
import { useGoBack } from '@/shell/controls/useGoBack';
import { deletePublication } from '@/widgets/manage-content/deletePublication';
import { useReviewMessage } from '@/widgets/review/useReviewMessage';
import { StateCard } from '../overlay/StateCard';

interface ShortInReviewProps {
  short: VideoRecord;
  onChanged: (record: VideoRecord) => void;
}

/** Stands on an own short that can't be played before the review decides. */
export function ShortInReview({ short, onChanged }: ShortInReviewProps) {
  const goBack = useGoBack();
  const review = reviewStateOf(short);
  const readAgain = async () => {
    const record = await readRecord(COLLECTIONS.videos, short.id);
    if (record) onChanged(record);
  };
  useReviewChange(COLLECTIONS.videos, short.id, readAgain, review);
  const remove = async () => (await deletePublication(COLLECTIONS.videos, short.id)) && goBack();
  return <StateCard {...useReviewMessage(review === 'shown' ? 'pending' : review, remove)} />;
}
