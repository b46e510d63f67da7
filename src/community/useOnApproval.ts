import { useEffect } from 'react';
import { fieldsOf } from '@/records/fields';
import { useLiveRecord } from '@/services/data/useLive';
import { loadedValue } from '@/state/load';
import { useLatest } from '@/state/useLatest';

/** Calls back once the review has approved this record of the user's. Without an id it does nothing. */
export function useOnApproval(
  collection: 'posts' | 'postComments' | 'commentReplies',
  id: string | undefined,
  onApproved: () => unknown,
): void {
  const record = loadedValue(useLiveRecord(collection, id));
  const approvedId = record && isApproved(record) ? record.id : undefined;
  const latest = useLatest(onApproved);
  useEffect(() => {
    if (approvedId) latest.current();
  }, [approvedId]);
}

function isApproved({ moderation }: { readonly moderation?: unknown }): boolean {
  return fieldsOf(moderation).status === 'approved';
}
