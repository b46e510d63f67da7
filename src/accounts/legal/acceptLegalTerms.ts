import { LEGAL_VERSION } from '@/records/legal';
import { callFunction } from '@/shell/backend/callFunction';
import { auth } from '@/shell/backend/firebase';
import { confirmLegalAcceptance } from '../profile/profileProgress';

const TIMEOUT = 15_000;

/** Records that the signed-in person accepts the current terms. Only the server's receipt for this version counts. */
export async function acceptLegalTerms(checked: boolean): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid || !checked) throw new Error('legal-acceptance-required');
  const answer = await callFunction('acceptLegalTerms', { accepted: true, version: LEGAL_VERSION }, TIMEOUT);
  if (auth.currentUser?.uid !== uid) throw new Error('session-changed');
  const { accepted, version } = (answer ?? {}) as { accepted?: unknown; version?: unknown };
  if (accepted !== true || version !== LEGAL_VERSION) throw new Error('legal-receipt-unconfirmed');
  confirmLegalAcceptance(uid, LEGAL_VERSION);
}
