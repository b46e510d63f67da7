import { withoutPiledAccents } from '../../src/records/accents.ts';
import { deleteAccount } from '../deletion/deleteAccount.ts';
import type { JsonObject } from '../http/exchange.ts';
import type { Project } from '../project.ts';
import type { Account, Accounts } from './accounts.ts';
import { openWithGoogle } from './google.ts';
import { applyPasswordReset, applyVerification, mailLink } from './mailedLinks.ts';
import { hashPassword } from './passwords.ts';
import { type AuthCode, AuthRefusal } from './refusal.ts';
import { type Provider, readSession, requireRecentSignIn, startSession, tokensOf } from './sessions.ts';

interface Request {
  readonly project: Project;
  readonly body: JsonObject;
}

type Call = (request: Request) => JsonObject | Promise<JsonObject>;

/** What the client SDK calls as `accounts:{name}`. */
export const calls: ReadonlyMap<string, Call> = new Map<string, Call>([
  ['signUp', signUp],
  ['signInWithPassword', signInWithPassword],
  ['signInWithIdp', signInWithIdp],
  ['lookup', lookup],
  ['update', update],
  ['delete', remove],
  ['sendOobCode', sendOobCode],
  ['resetPassword', resetPassword],
]);

async function signUp({ project: { accounts }, body }: Request): Promise<JsonObject> {
  refuseLinking(body);
  const email = textOf(body, 'email', 'MISSING_EMAIL');
  const password = textOf(body, 'password', 'MISSING_PASSWORD');
  const account = await accounts.create({ email, password });
  // By this kind the SDK knows that the account is new.
  return { kind: 'identitytoolkit#SignupNewUserResponse', ...signInAnswer(accounts, account, 'password') };
}

async function signInWithPassword({ project: { accounts }, body }: Request): Promise<JsonObject> {
  const email = textOf(body, 'email', 'MISSING_EMAIL');
  const password = textOf(body, 'password', 'MISSING_PASSWORD');
  return { registered: true, ...signInAnswer(accounts, await accounts.open(email, password), 'password') };
}

async function signInWithIdp({ project: { accounts }, body }: Request): Promise<JsonObject> {
  refuseLinking(body);
  const credential = new URLSearchParams(textOf(body, 'postBody', 'INVALID_IDP_RESPONSE'));
  if (credential.get('providerId') !== 'google.com') throw new AuthRefusal('OPERATION_NOT_ALLOWED');
  const token = credential.get('id_token') ?? '';
  const { account, google, isNew } = await openWithGoogle(accounts, token, body.autoCreate !== false);
  return {
    ...signInAnswer(accounts, account, 'google.com'),
    providerId: 'google.com',
    isNewUser: isNew,
    oauthIdToken: token,
    rawUserInfo: JSON.stringify({ id: google.sub, email: google.email, name: google.name, verified_email: true }),
  };
}

function lookup({ project: { accounts }, body }: Request): JsonObject {
  const { account } = readSession(accounts, idTokenOf(body));
  const { email, displayName, photoUrl } = account;
  const { passwordHash, googleId } = accounts.secretsOf(account.uid);
  const person = { email, displayName, photoUrl };
  return {
    users: [
      {
        localId: account.uid,
        ...person,
        emailVerified: account.emailVerified,
        createdAt: String(account.createdAt),
        providerUserInfo: [
          ...(passwordHash ? [{ providerId: 'password', rawId: email, ...person }] : []),
          ...(googleId ? [{ providerId: 'google.com', rawId: googleId, ...person }] : []),
        ],
      },
    ],
  };
}

async function update({ project: { accounts }, body }: Request): Promise<JsonObject> {
  if (typeof body.oobCode === 'string') return accountAnswer(applyVerification(accounts, body.oobCode));
  if (body.deleteProvider !== undefined) throw new AuthRefusal('OPERATION_NOT_ALLOWED');

  const { email, password } = body;
  const idToken = idTokenOf(body);
  if (typeof email === 'string' || typeof password === 'string') requireRecentSignIn(readSession(accounts, idToken));
  const passwordHash = typeof password === 'string' ? await hashPassword(password) : undefined;
  // Read the session after the wait: a password reset meanwhile has ended it.
  const session = readSession(accounts, idToken);
  const { uid, displayName, photoUrl } = session.account;
  let account = accounts.changeProfile(uid, {
    displayName: changedText(body.displayName, displayName),
    photoUrl: changedText(body.photoUrl, photoUrl),
  });
  if (typeof email === 'string') account = accounts.changeEmail(uid, email);
  if (passwordHash) account = accounts.changePassword(uid, passwordHash);
  return { ...accountAnswer(account), ...tokensOf(accounts, { ...session, account }) };
}

async function remove({ project, body }: Request): Promise<JsonObject> {
  const session = readSession(project.accounts, idTokenOf(body));
  requireRecentSignIn(session);
  await deleteAccount(project, session.account.uid);
  return {};
}

function sendOobCode({ project, body }: Request): JsonObject {
  const { accounts } = project;
  const continueUrl = typeof body.continueUrl === 'string' ? body.continueUrl : undefined;
  switch (body.requestType) {
    case 'VERIFY_EMAIL': {
      const { account } = readSession(accounts, idTokenOf(body));
      accounts.countMail(body.requestType, account.email);
      mailLink(project, account, body.requestType, continueUrl);
      return { email: account.email };
    }
    case 'PASSWORD_RESET': {
      const email = textOf(body, 'email', 'MISSING_EMAIL');
      accounts.countMail(body.requestType, email);
      const account = accounts.findByEmail(email);
      // The answer is the same for every address: it must not tell who has an account.
      if (account && !account.disabled) mailLink(project, account, body.requestType, continueUrl);
      return { email };
    }
    default:
      throw new AuthRefusal('OPERATION_NOT_ALLOWED');
  }
}

/** Without a new password the SDK only asks what a code is for. */
async function resetPassword({ project: { accounts }, body }: Request): Promise<JsonObject> {
  const code = textOf(body, 'oobCode', 'INVALID_OOB_CODE');
  const { kind, uid } = accounts.codes.read(code);
  if (typeof body.newPassword === 'string') await applyPasswordReset(accounts, code, body.newPassword);
  return { requestType: kind, email: accounts.get(uid)?.email };
}

function signInAnswer(accounts: Accounts, account: Account, provider: Provider): JsonObject {
  return { ...accountAnswer(account), ...tokensOf(accounts, startSession(account, provider)) };
}

function accountAnswer({ uid, email, emailVerified, displayName, photoUrl }: Account): JsonObject {
  return { localId: uid, email, emailVerified, displayName, photoUrl };
}

/** Refuses to add a second sign-in method to an account. Treated as a new sign-in, it would open another account. */
function refuseLinking(body: JsonObject): void {
  if (body.idToken !== undefined) throw new AuthRefusal('OPERATION_NOT_ALLOWED');
}

function idTokenOf(body: JsonObject): string {
  return textOf(body, 'idToken', 'INVALID_ID_TOKEN');
}

function textOf(body: JsonObject, name: string, otherwise: AuthCode): string {
  const value = body[name];
  if (typeof value !== 'string' || value === '') throw new AuthRefusal(otherwise);
  return value;
}

/** A field that is left out stays as it is; null and the empty text clear it. */
function changedText(wanted: unknown, before: string | null): string | null {
  if (wanted === undefined) return before;
  return typeof wanted === 'string' && wanted !== '' ? withoutPiledAccents(wanted) : null;
}
