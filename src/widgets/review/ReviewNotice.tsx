import type { ReviewState } from '@/records/reviewState';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { useReviewMessage } from './useReviewMessage';

interface ReviewNoticeProps {
  state: Exclude<ReviewState, 'shown'>;
  onDelete?: () => unknown;
}

/** Stands on the page of an own publication in place of what can't be shown. */
export function ReviewNotice({ state, onDelete }: ReviewNoticeProps) {
  return <EmptyState {...useReviewMessage(state, onDelete)} />;
}
