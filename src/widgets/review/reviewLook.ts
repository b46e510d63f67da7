import type { ReviewState } from '@/records/reviewState';
import type { IconName } from '@/shell/icons/iconFont';

/** How its author is told that a publication isn't shown to others. */
export const REVIEW_LOOK: Readonly<Record<Exclude<ReviewState, 'shown'>, { icon: IconName; label: string }>> = {
  pending: { icon: 'time-outline', label: 'En procesamiento' },
  failed: { icon: 'cloud-offline-outline', label: 'No se pudo enviar' },
  rejected: { icon: 'close-circle-outline', label: 'Rechazado' },
  flagged: { icon: 'eye-off-outline', label: 'Oculto' },
  hidden: { icon: 'alert-circle-outline', label: 'Suspendido temporalmente' },
};

/** Tells the reasons of the staff, and takes appeals. */
export const SAFETY_PAGE = { title: 'Seguridad y preferencias', path: '/menu/safety' } as const;
