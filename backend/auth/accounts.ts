import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { Caller } from '../access/viewer.ts';
import { Refusal } from '../errors.ts';
import { Attempts } from './attempts.ts';
import { AccountCodes, type CodeKind } from './codes.ts';
import { normalEmail, validEmail } from './emailAddress.ts';
import { hashPassword, matchesPassword } from './passwords.ts';
import { AuthRefusal } from './refusal.ts';
import { readSession } from './sessions.ts';
import { TokenKey } from './tokens.ts';

export type StaffRole = 'owner' | 'reviewer';

export interface Account {
  readonly uid: string;
  readonly email: string;
  readonly emailVerified: boolean;
  readonly disabled: boolean;
  readonly displayName: string | null;
  readonly photoUrl: string | null;
  readonly createdAt: number;
  readonly staff: StaffRole | null;
}

export interface NewAccount {
  uid?: string;
  email: string;
  password?: string;
  verified?: boolean;
  disabled?: boolean;
  displayName?: string;
  photoUrl?: string;
  staff?: StaffRole;
}

const SCHEMA = `
  CREATE TABLE IF NOT EXISTS accounts (
    uid TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE,
    emailVerified INTEGER NOT NULL,
    disabled INTEGER NOT NULL,
    displayName TEXT,
    photoUrl TEXT,
    createdAt INTEGER NOT NULL,
    staff TEXT,
    passwordHash TEXT,
    googleId TEXT UNIQUE,
    epoch TEXT NOT NULL
  ) STRICT;
  CREATE INDEX IF NOT EXISTS staffAccounts ON accounts (staff) WHERE staff IS NOT NULL;
`;

/** Leaves out the secret columns, which only `secretsOf` reads. */
const SELECT_ACCOUNT =
  'SELECT uid, email, emailVerified, disabled, displayName, photoUrl, createdAt, staff FROM accounts';

type AccountRow = Omit<Account, 'emailVerified' | 'disabled'> & { emailVerified: number; disabled: number };

type Secrets = {
  passwordHash: string | null;
  googleId: string | null;
  /** Changes whenever the sessions so far have to end. Tokens carry it, and one with an older epoch is void. */
  epoch: string;
};

type Changes = Partial<Omit<AccountRow, 'uid' | 'createdAt'> & Secrets>;

export class Accounts {
  readonly projectId: string;
  readonly tokenKey: TokenKey;
  readonly codes: AccountCodes;
  readonly #database: DatabaseSync;
  readonly #attempts = new Attempts({ most: 10, pauseMs: 15 * 60_000 });
  readonly #mails = new Attempts({ most: 5, pauseMs: 60 * 60_000 });

  constructor(database: DatabaseSync, projectId: string) {
    this.projectId = projectId;
    this.#database = database;
    database.exec(SCHEMA);
    this.tokenKey = new TokenKey(database);
    this.codes = new AccountCodes(database);
  }

  get(uid: string): Account | undefined {
    return this.#find('uid', uid);
  }

  findByEmail(email: string): Account | undefined {
    return this.#find('email', normalEmail(email));
  }

  findByGoogleId(googleId: string): Account | undefined {
    return this.#find('googleId', googleId);
  }

  /** The owner and the reviewers. */
  staff(): Account[] {
    return this.#select('WHERE staff IS NOT NULL');
  }

  /** The accounts whose addresses follow this one in the alphabet. */
  following(email: string, limit: number): Account[] {
    return this.#select('WHERE email > ? ORDER BY email LIMIT ?', email, limit);
  }

  async create(wanted: NewAccount): Promise<Account> {
    const email = validEmail(wanted.email);
    const passwordHash = wanted.password === undefined ? null : await hashPassword(wanted.password);
    const uid = wanted.uid ?? randomBytes(14).toString('hex');
    if (this.findByEmail(email)) throw new AuthRefusal('EMAIL_EXISTS');
    if (this.get(uid)) throw new AuthRefusal('DUPLICATE_LOCAL_ID');
    this.#database
      .prepare(
        `INSERT INTO accounts
           (uid, email, emailVerified, disabled, displayName, photoUrl, createdAt, staff, passwordHash, epoch)
         VALUES
           (:uid, :email, :emailVerified, :disabled, :displayName, :photoUrl, :createdAt, :staff, :passwordHash, :epoch)`,
      )
      .run({
        uid,
        email,
        emailVerified: Number(wanted.verified ?? false),
        disabled: Number(wanted.disabled ?? false),
        displayName: wanted.displayName ?? null,
        photoUrl: wanted.photoUrl ?? null,
        createdAt: Date.now(),
        staff: wanted.staff ?? null,
        passwordHash,
        epoch: newEpoch(),
      });
    return this.#existing(uid);
  }

  /**
   * Who sends a request, by its `Authorization` header: null without one, UNAUTHENTICATED for a
   * token that is expired, altered, unsigned, or of a deleted or disabled account.
   */
  callerOf(authorization: string | undefined): Caller | null {
    if (!authorization) return null;
    const [, token = ''] = /^Bearer +(\S+)$/i.exec(authorization) ?? [];
    try {
      const { uid, emailVerified, staff } = readSession(this, token).account;
      return { uid, verified: emailVerified, staff: staff !== null };
    } catch (error) {
      if (error instanceof AuthRefusal) throw new Refusal('UNAUTHENTICATED', error.message);
      throw error;
    }
  }

  clear(): void {
    this.#database.exec('DELETE FROM accounts');
    this.#attempts.clear();
    this.#mails.clear();
  }

  /** Counts a request for a mailed link, and refuses it after a few of one kind to one address within an hour. */
  countMail(kind: CodeKind, email: string): void {
    this.#mails.begin(`${kind} ${normalEmail(email)}`);
  }

  /** The account that an address and its password open. */
  async open(email: string, password: string): Promise<Account> {
    const address = normalEmail(email);
    this.#attempts.begin(address);
    const uid = this.findByEmail(address)?.uid;
    const hash = uid ? this.secretsOf(uid).passwordHash : null;
    const matches = await matchesPassword(password, hash);
    // While the password was compared, the account may have been deleted or given another one.
    const account = uid && this.get(uid);
    if (!matches || !account || this.secretsOf(account.uid).passwordHash !== hash) {
      throw new AuthRefusal('INVALID_LOGIN_CREDENTIALS');
    }
    this.#attempts.forget(address);
    return account;
  }

  secretsOf(uid: string): Secrets {
    const row = this.#database.prepare('SELECT passwordHash, googleId, epoch FROM accounts WHERE uid = ?').get(uid);
    if (!row) throw new AuthRefusal('USER_NOT_FOUND');
    return row as Secrets;
  }

  changeProfile(uid: string, profile: { displayName?: string | null; photoUrl?: string | null }): Account {
    return this.#change(uid, profile);
  }

  changeEmail(uid: string, wanted: string): Account {
    const email = validEmail(wanted);
    const owner = this.findByEmail(email);
    if (owner?.uid === uid) return owner;
    if (owner) throw new AuthRefusal('EMAIL_EXISTS');
    // The Google account proved the former address. Left linked, it would open an account that somebody else takes over.
    return this.#endSessions(uid, { email, emailVerified: 0, googleId: null });
  }

  /** Takes the finished hash, so that no other request can run between the caller's checks and the change. */
  changePassword(uid: string, passwordHash: string): Account {
    const account = this.#endSessions(uid, { passwordHash });
    this.#attempts.forget(account.email);
    return account;
  }

  verifyEmail(uid: string): Account {
    return this.#change(uid, { emailVerified: 1 });
  }

  /**
   * Lets a Google account open the account with its address. Whoever registered that address without
   * ever verifying it may be somebody else: their password and sessions end here.
   */
  linkGoogle({ uid, emailVerified }: Account, googleId: string): Account {
    if (emailVerified) return this.#change(uid, { googleId });
    return this.#endSessions(uid, { googleId, emailVerified: 1, passwordHash: null });
  }

  /** A suspension ends the running sessions for good: lifting it doesn't bring them back. */
  setDisabled(uid: string, disabled: boolean): Account {
    return disabled ? this.#endSessions(uid, { disabled: 1 }) : this.#change(uid, { disabled: 0 });
  }

  setStaff(uid: string, staff: StaffRole | null): Account {
    return this.#change(uid, { staff });
  }

  remove(uid: string): void {
    this.#database.prepare('DELETE FROM accounts WHERE uid = ?').run(uid);
  }

  #find(column: 'uid' | 'email' | 'googleId', value: string): Account | undefined {
    return this.#select(`WHERE ${column} = ?`, value)[0];
  }

  #select(clauses: string, ...values: (string | number)[]): Account[] {
    const rows = this.#database.prepare(`${SELECT_ACCOUNT} ${clauses}`).all(...values) as AccountRow[];
    return rows.map((row) => ({ ...row, emailVerified: row.emailVerified === 1, disabled: row.disabled === 1 }));
  }

  #existing(uid: string): Account {
    const account = this.get(uid);
    if (!account) throw new AuthRefusal('USER_NOT_FOUND');
    return account;
  }

  #change(uid: string, changes: Changes): Account {
    const assignments = Object.keys(changes).map((column) => `${column} = :${column}`);
    this.#database.prepare(`UPDATE accounts SET ${assignments.join(', ')} WHERE uid = :uid`).run({ ...changes, uid });
    return this.#existing(uid);
  }

  #endSessions(uid: string, changes: Changes): Account {
    this.codes.withdraw(uid);
    return this.#change(uid, { ...changes, epoch: newEpoch() });
  }
}

function newEpoch(): string {
  return randomBytes(8).toString('hex');
}
