import { invitationError, referralAction } from '@/accounts/invitations/referralAction';
import { countOf, fieldsOf, numberOf, textOf } from '@/records/fields';
import { useLoad } from '@/services/data/useLoad';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';
import type { ValueLoad } from '@/state/load';

/** Longer than the call's own limit, which ends the wait. */
const TIMEOUT_MS = 35_000;

export interface ReferralStatus {
  code: string;
  url: string;
  /** Friends counted towards the next badge. */
  progress: number;
  verifiedCount: number;
  /** When the badge ends, in milliseconds. */
  verificationUntil: number;
}

async function readReferralStatus(): Promise<ReferralStatus> {
  const answer = fieldsOf(await referralAction('status'));
  return {
    code: textOf(answer.code),
    url: textOf(answer.url),
    progress: countOf(answer.progress),
    verifiedCount: countOf(answer.verifiedCount),
    verificationUntil: numberOf(answer.verificationUntil),
  };
}

/** How the user's own invitation stands. It is asked for again on each return to the page. */
export function useReferralStatus(): ValueLoad<ReferralStatus> {
  const { load, refresh } = useLoad(['referralStatus'], readReferralStatus, { timeoutMs: TIMEOUT_MS });
  useRefreshOnReturn(refresh);
  return load.state === 'error' ? { ...load, message: invitationError(load.error) } : load;
}
