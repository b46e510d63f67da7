import { useRouter } from 'expo-router';
import type { ReviewState } from '@/records/reviewState';
import { REVIEW_LOOK, SAFETY_PAGE } from './reviewLook';

/** Why an own publication can't be shown, and what its author can do about it. `onDelete` serves one that has failed. */
export function useReviewMessage(state: Exclude<ReviewState, 'shown'>, onDelete?: () => unknown) {
  const router = useRouter();
  const { icon, label: title } = REVIEW_LOOK[state];
  switch (state) {
    case 'pending':
      return { icon, title, text: 'Tu publicación estará disponible cuando termine la revisión.' };
    case 'failed':
      return {
        icon,
        title,
        text: 'No se pudo subir el video. Inténtalo nuevamente.',
        action: onDelete && { title: 'Eliminar', onPress: onDelete },
      };
    default:
      return { icon, title, action: { title: SAFETY_PAGE.title, onPress: () => router.push(SAFETY_PAGE.path) } };
  }
}
