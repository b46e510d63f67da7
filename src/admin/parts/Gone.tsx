import { EmptyState } from '@/shell/feedback/EmptyState';
import type { ReviewItem } from '../reviewItem';

/** Stands where an entry's account or content would be, once it has been deleted. */
export function Gone({ kind }: Pick<ReviewItem, 'kind'>) {
  const title =
    kind === 'accounts' ? 'Este usuario no existe o su perfil ya no está disponible.' : 'Este contenido ya no existe.';
  return <EmptyState icon="trash-outline" title={title} />;
}
