import { useId, useState } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { ADMIN_LOAD, adminRequest } from '../adminRequest';
import { isAllSeen, previewOf } from './moderationPreview';

export type CaseReview = ReturnType<typeof useCaseReview>;

/** One pass of a reviewer through a case: its preview, what they have seen of it, and their confirmation. */
export function useCaseReview(id: string) {
  const read = () => adminRequest({ op: 'moderationPreview', id }, previewOf);
  // Every pass has a load of its own, so it never gets the expired addresses of the one before.
  const { load } = useLoad(['moderationPreview', id, useId()], read, ADMIN_LOAD);
  const [seen, setSeen] = useState<readonly string[]>([]);
  const [confirmed, setConfirmed] = useState(false);

  return {
    load,
    seen,
    confirmed,
    setConfirmed,
    isComplete: confirmed && load.state === 'ready' && isAllSeen(load.value, seen),
    markSeen: (medium: string) => setSeen((ids) => (ids.includes(medium) ? ids : [...ids, medium])),
    markFailed(medium: string) {
      setSeen((ids) => ids.filter((other) => other !== medium));
      setConfirmed(false);
    },
  };
}
