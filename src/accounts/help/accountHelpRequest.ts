import { firebaseSettings, functionAddress } from '@/platform/buildSettings';

const TIMEOUT = 45_000;

export type AccountHelpRequest =
  | { op: 'start'; email: string }
  | { op: 'verify'; challengeId: string; code: string }
  | { op: 'message'; sessionToken: string; text: string; requestId: string }
  | { op: 'read'; sessionToken: string };

export interface HelpMessage {
  id: string;
  sender: string;
  text: string;
}

interface AccountHelpAnswer {
  challengeId?: string;
  sessionToken?: string;
  messages?: HelpMessage[];
}

class AccountHelpError extends Error {
  readonly code: string;

  constructor(code: string) {
    super('Account help request failed');
    this.code = code;
  }
}

/** A plain request instead of a callable: people need it who can't sign in. */
export async function accountHelpRequest(request: AccountHelpRequest): Promise<AccountHelpAnswer> {
  // The id becomes part of a host name.
  if (!/^[\w-]+$/.test(firebaseSettings().projectId)) throw new Error('Account help unavailable');
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT);
  try {
    const response = await fetch(functionAddress('accountHelp'), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ data: request }),
      signal: abort.signal,
    });
    const { error, result, data } = await response.json();
    if (!response.ok || error) throw new AccountHelpError(error?.status ?? 'UNAVAILABLE');
    return result ?? data ?? {};
  } finally {
    clearTimeout(timer);
  }
}
