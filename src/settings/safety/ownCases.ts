import { collection, limit, orderBy, query, where } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { useLiveQuery } from '@/services/data/useLive';
import { db } from '@/shell/backend/firebase';

const MOST_CASES = 30;

/** The moderation cases that still restrict some of the user's content, the latest change first. */
export function useOwnCases() {
  return useLiveQuery(['ownCases'], (uid) =>
    query(
      collection(db, COLLECTIONS.moderationCases),
      where('ownerId', '==', uid),
      where('status', 'in', ['pending', 'flagged', 'rejected']),
      orderBy('updatedAt', 'desc'),
      limit(MOST_CASES),
    ),
  );
}

export function caseStatusLabel({ status, reportSuspension }: StoredRecord): string {
  if (fieldsOf(reportSuspension).active === true) return 'Suspendido temporalmente';
  if (status === 'flagged') return 'Oculto';
  return status === 'rejected' ? 'Rechazado' : 'Pendiente';
}

export function canAppeal({ status }: StoredRecord): boolean {
  return status === 'flagged' || status === 'rejected';
}
