import { createHash } from 'node:crypto';
import type { Account, Accounts } from './accounts.ts';
import { validEmail } from './emailAddress.ts';
import { AuthRefusal } from './refusal.ts';
import type { Claims } from './tokens.ts';

const TOKEN_SECONDS = 5 * 60;

export interface GoogleAccount {
  readonly email: string;
  readonly name: string;
}

interface GoogleClaims extends Claims, GoogleAccount {}

/** What the account chooser offers at once. */
export const READY_ACCOUNTS: readonly GoogleAccount[] = [
  { name: 'Lucía Navarro', email: 'lucia.navarro@gmail.example' },
  { name: 'Mateo Rivas', email: 'mateo.rivas@gmail.example' },
  { name: 'Valentina Soto', email: 'valentina.soto@gmail.example' },
];

/** Proves towards `signInWithIdp` which Google account was chosen. It opens nothing else. */
export function googleTokenOf(accounts: Accounts, { email, name }: GoogleAccount): string {
  const address = validEmail(email);
  const claims: GoogleClaims = { sub: googleIdOf(address), aud: googleAudience(accounts), email: address, name };
  return accounts.tokenKey.sign(claims, TOKEN_SECONDS);
}

/** The account that a Google token opens, made now if there is none. */
export async function openWithGoogle(
  accounts: Accounts,
  token: string,
  mayCreate: boolean,
): Promise<{ account: Account; google: GoogleClaims; isNew: boolean }> {
  const google = readGoogleToken(accounts, token);
  const linked = accounts.findByGoogleId(google.sub);
  if (linked) return { account: linked, google, isNew: false };
  const known = accounts.findByEmail(google.email);
  if (!known && !mayCreate) throw new AuthRefusal('EMAIL_NOT_FOUND');
  const account = known ?? (await accounts.create({ email: google.email, verified: true, displayName: google.name }));
  return { account: accounts.linkGoogle(account, google.sub), google, isNew: !known };
}

function readGoogleToken(accounts: Accounts, token: string): GoogleClaims {
  try {
    return accounts.tokenKey.read(token, googleAudience(accounts));
  } catch (error) {
    if (error instanceof AuthRefusal)
      throw new AuthRefusal('INVALID_IDP_RESPONSE', 'The Google ID token is not valid.');
    throw error;
  }
}

function googleAudience({ projectId }: Accounts): string {
  return `${projectId}/google`;
}

/** The same address is always the same Google account. */
function googleIdOf(email: string): string {
  const digest = createHash('sha256').update(email).digest();
  return String(digest.readBigUInt64BE()).padStart(20, '1');
}
