import { useEffect } from 'react';
import { fieldsOf } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { useLiveRecord } from '@/services/data/useLive';
import { loadedValue } from '@/state/load';
import { useLatest } from '@/state/useLatest';

/** Calls back once the review has approved this record of the user's. Without an id it does nothing. */
export function useOnApproval(collection: string, id: string | undefined, onApproved: () => unknown): void {
  const record = loadedValue(useLiveRecord(collection, id));
  const approvedId = record && isApproved(record) ? record.id : undefined;
  const latest = useLatest(onApproved);
  useEffect(() => {
    if (approvedId) latest.current();
  }, [approvedId]);
}

function isApproved(record: StoredRecord): boolean {
  return fieldsOf(record.moderation).status === 'approved';
}
