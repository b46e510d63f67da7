import { LEGAL_VERSION } from '@/records/legal';
import { serverFunction } from '@/services/data/serverFunction';
import { auth } from '@/shell/backend/firebase';
import { confirmLegalAcceptance } from '../profile/profileProgress';

const recordAcceptance = serverFunction('acceptLegalTerms', { timeoutMs: 15_000 });

/** Records that the signed-in person accepts the current terms. Only the server's receipt for this version counts. */
export async function acceptLegalTerms(checked: boolean): Promise<void> {
  const uid = auth.currentUser?.uid;
  if (!uid || !checked) throw new Error('legal-acceptance-required');
  const { accepted, version } = await recordAcceptance({ accepted: true, version: LEGAL_VERSION });
  if (accepted !== true || version !== LEGAL_VERSION) throw new Error('legal-receipt-unconfirmed');
  confirmLegalAcceptance(uid, LEGAL_VERSION);
}
