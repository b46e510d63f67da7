import { AppText } from '@/shell/text/AppText';
import { type ReviewItem, stateOf } from '../reviewItem';
import { StateBadge } from './StateBadge';

/** What staff last decided about an entry, and why. */
export function LastDecision({ item }: { item: ReviewItem }) {
  return (
    <>
      <StateBadge {...stateOf(item)} />
      {item.reviewNote !== '' && <AppText variant="callout">{item.reviewNote}</AppText>}
    </>
  );
}
