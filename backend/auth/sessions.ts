/*
 * Turns a signed-in account into a pair of signed tokens, and a token back into a session.
 * Sessions are not stored here: startSession makes one, tokensOf writes it into the claims, and
 * readSession or renewSession rebuilds it through resume. A good signature alone is not enough,
 * since resume also compares the claims with the account as it is now.
 */
import type { Account, Accounts } from './accounts.ts';
import { AuthRefusal } from './refusal.ts';
import type { Claims } from './tokens.ts';

const ID_TOKEN_SECONDS = 60 * 60;
/** Every renewal hands out a new one, so this only ends sessions that nobody uses. */
const REFRESH_TOKEN_SECONDS = 365 * 24 * 60 * 60;
const RECENT_SECONDS = 5 * 60;

export type Provider = 'password' | 'google.com';

export interface Session {
  readonly account: Account;
  readonly provider: Provider;
  /** When the person last proved who he is, in seconds. Renewing the tokens doesn't change it. */
  readonly signedInAt: number;
}

interface SessionClaims extends Claims {
  readonly auth_time: number;
  readonly epoch: string;
  readonly firebase: { readonly sign_in_provider: Provider };
}

export interface SessionTokens {
  readonly idToken: string;
  readonly refreshToken: string;
  readonly expiresIn: string;
}

export function startSession(account: Account, provider: Provider): Session {
  if (account.disabled) throw new AuthRefusal('USER_DISABLED');
  return { account, provider, signedInAt: Math.floor(Date.now() / 1000) };
}

export function tokensOf(accounts: Accounts, { account, provider, signedInAt }: Session): SessionTokens {
  // These claims are the whole refresh token. Its audience differs from that of the ID token, so
  // neither is accepted in place of the other.
  const session: SessionClaims = {
    sub: account.uid,
    aud: refreshAudience(accounts),
    auth_time: signedInAt,
    epoch: accounts.secretsOf(account.uid).epoch,
    firebase: { sign_in_provider: provider },
  };
  // The order matters: aud must follow the spread, or the ID token would keep the refresh audience
  // and readSession would refuse it.
  const identity = {
    ...session,
    aud: accounts.projectId,
    iss: `https://securetoken.google.com/${accounts.projectId}`,
    user_id: account.uid,
    email: account.email,
    email_verified: account.emailVerified,
    ...(account.displayName ? { name: account.displayName } : {}),
    ...(account.photoUrl ? { picture: account.photoUrl } : {}),
  };
  return {
    idToken: accounts.tokenKey.sign(identity, ID_TOKEN_SECONDS),
    refreshToken: accounts.tokenKey.sign(session, REFRESH_TOKEN_SECONDS),
    expiresIn: String(ID_TOKEN_SECONDS),
  };
}

export function readSession(accounts: Accounts, idToken: string): Session {
  return resume(accounts, accounts.tokenKey.read(idToken, accounts.projectId));
}

export function renewSession(accounts: Accounts, refreshToken: string): Session {
  try {
    return resume(accounts, accounts.tokenKey.read(refreshToken, refreshAudience(accounts)));
  } catch (error) {
    // With any other code the app would keep a session that can never be renewed again.
    if (error instanceof AuthRefusal && error.code === 'INVALID_ID_TOKEN') throw new AuthRefusal('TOKEN_EXPIRED');
    // USER_DISABLED and USER_NOT_FOUND reach the client unchanged.
    throw error;
  }
}

export function requireRecentSignIn({ signedInAt }: Session): void {
  // An age of exactly 300 seconds still passes. Renewing tokens doesn't help, because auth_time is
  // carried over from the old token.
  if (Date.now() / 1000 - signedInAt > RECENT_SECONDS) throw new AuthRefusal('CREDENTIAL_TOO_OLD_LOGIN_AGAIN');
}

/**
 * The account is looked up anew each time, so deleting or disabling it takes effect before its
 * tokens expire. A changed epoch ends all sessions whose tokens carry the earlier one.
 */
function resume(accounts: Accounts, claims: SessionClaims): Session {
  const account = accounts.get(claims.sub);
  if (!account) throw new AuthRefusal('USER_NOT_FOUND');
  if (account.disabled) throw new AuthRefusal('USER_DISABLED');
  if (accounts.secretsOf(account.uid).epoch !== claims.epoch) throw new AuthRefusal('TOKEN_EXPIRED');
  return { account, provider: claims.firebase.sign_in_provider, signedInAt: claims.auth_time };
}

function refreshAudience({ projectId }: Accounts): string {
  return `${projectId}/refresh`;
}
