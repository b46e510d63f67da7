import { useRouter } from 'expo-router';
import { isRestricted, type ReviewState } from '@/records/reviewState';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { REVIEW_LOOK, SAFETY_PAGE } from './reviewLook';

/** Stands on the page of an own publication in place of what can't be shown. */
export function ReviewNotice({ state }: { state: Exclude<ReviewState, 'shown'> }) {
  const router = useRouter();
  const { icon, label } = REVIEW_LOOK[state];
  return isRestricted(state) ? (
    <EmptyState
      icon={icon}
      title={label}
      action={{ title: SAFETY_PAGE.title, onPress: () => router.push(SAFETY_PAGE.path) }}
    />
  ) : (
    <EmptyState icon={icon} title={label} text="Tu publicación estará disponible cuando termine la revisión." />
  );
}
