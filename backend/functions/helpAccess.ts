import { randomBytes, randomInt } from 'node:crypto';
import type { Account } from '../auth/accounts.ts';
import { digestOf, isSameSecret } from '../auth/secrets.ts';
import { Refusal } from '../errors.ts';
import type { Fields, Filter, Write } from '../firestore/model.ts';
import type { Project } from '../project.ts';

/**
 * How people prove their address for account help: a mailed code, then a session.
 * `serverHelpChallenges/{id}` and `serverHelpSessions/{digest of the token}` keep digests only.
 */
const CODE_LIFE_MS = 10 * 60_000;
const SESSION_LIFE_MS = 60 * 60_000;
const MOST_TRIES = 5;
const MOST_CODES_PER_HOUR = 5;
const HOUR_MS = 60 * 60_000;

/** Mails a code and returns the challenge's id. An address without an account gets the same answer, but no mail. */
export function startChallenge(project: Project, email: string): string {
  const now = Date.now();
  const forgotten = [
    ...expired(project, 'serverHelpChallenges', { field: ['createdAt'], op: '<=', value: now - HOUR_MS }),
    ...expired(project, 'serverHelpSessions', { field: ['expiresAt'], op: '<=', value: now }),
  ];
  const recent = project.store.count({
    collection: 'serverHelpChallenges',
    where: {
      all: [
        { field: ['email'], op: '==', value: email },
        { field: ['createdAt'], op: '>', value: now - HOUR_MS },
      ],
    },
  });
  if (recent >= MOST_CODES_PER_HOUR) throw new Refusal('RESOURCE_EXHAUSTED', 'Too many codes for this address.');

  const id = randomBytes(16).toString('hex');
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const fields: Fields = { email, codeHash: digestOf(id + code), createdAt: now, tries: 0 };
  project.store.commit([...forgotten, { kind: 'set', path: `serverHelpChallenges/${id}`, fields }]);
  if (project.accounts.findByEmail(email)) {
    project.outbox.send({
      to: email,
      subject: 'Tu código de ayuda de Korvex',
      text: `Tu código es ${code}. Caduca en 10 minutos. Si no lo has pedido, ignora este mensaje.`,
      code,
    });
  }
  return id;
}

/** Trades the mailed code for the token of a session. */
export function solveChallenge(project: Project, id: string, code: string): string {
  const path = `serverHelpChallenges/${id}`;
  const challenge = project.store.get(path)?.fields;
  if (!challenge || Number(challenge.createdAt) + CODE_LIFE_MS <= Date.now()) throw wrongCode();
  const tries = Number(challenge.tries) + 1;
  if (tries > MOST_TRIES) throw new Refusal('RESOURCE_EXHAUSTED', 'Too many tries for this code.');

  const account = project.accounts.findByEmail(String(challenge.email));
  if (!account || !isSameSecret(digestOf(id + code), String(challenge.codeHash))) {
    project.store.commit([{ kind: 'set', path, fields: { ...challenge, tries } }]);
    throw wrongCode();
  }
  const token = randomBytes(32).toString('hex');
  const session: Fields = {
    uid: account.uid,
    epoch: epochOf(project, account),
    expiresAt: Date.now() + SESSION_LIFE_MS,
  };
  project.store.commit([
    // Keep the used challenge, with no tries left: it still counts toward the hourly limit.
    { kind: 'set', path, fields: { ...challenge, tries: MOST_TRIES } },
    { kind: 'set', path: `serverHelpSessions/${digestOf(token)}`, fields: session },
  ]);
  return token;
}

/** The account of a help session. Like a sign-in, the session ends when the password or the address changes. */
export function sessionAccount(project: Project, token: string): Account {
  const session = project.store.get(`serverHelpSessions/${digestOf(token)}`)?.fields;
  const account = session && Number(session.expiresAt) > Date.now() && project.accounts.get(String(session.uid));
  if (!account || session.epoch !== epochOf(project, account)) {
    throw new Refusal('PERMISSION_DENIED', 'The session has ended.');
  }
  return account;
}

function epochOf({ accounts }: Project, { uid }: Account): string {
  return accounts.secretsOf(uid).epoch;
}

function expired(project: Project, collection: string, where: Filter): Write[] {
  return project.store.find({ collection, where }).map(({ path }) => ({ kind: 'delete', path }));
}

function wrongCode(): Refusal {
  return new Refusal('PERMISSION_DENIED', 'The code is wrong or has expired.');
}
