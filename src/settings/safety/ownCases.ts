import { limit, query } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { fieldsOf } from '@/records/fields';
import type { ModerationCase } from '@/records/moderationCase';
import { orderBy, recordsIn, where } from '@/services/data/records';
import { useLiveQuery } from '@/services/data/useLive';

const MOST_CASES = 30;

/** The moderation cases that still restrict some of the user's content, the latest change first. */
export function useOwnCases() {
  return useLiveQuery(['ownCases'], (uid) =>
    query(
      recordsIn(COLLECTIONS.moderationCases),
      where('ownerId', '==', uid),
      where('status', 'in', ['pending', 'flagged', 'rejected']),
      orderBy('updatedAt', 'desc'),
      limit(MOST_CASES),
    ),
  );
}

export function caseStatusLabel({ status, reportSuspension }: ModerationCase): string {
  if (fieldsOf(reportSuspension).active === true) return 'Suspendido temporalmente';
  if (status === 'flagged') return 'Oculto';
  return status === 'rejected' ? 'Rechazado' : 'Pendiente';
}

export function canAppeal({ status }: ModerationCase): boolean {
  return status === 'flagged' || status === 'rejected';
}
