import {
  createHmac,
  createPrivateKey,
  createPublicKey,
  generateKeyPairSync,
  type KeyObject,
  sign,
  verify,
} from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { AuthRefusal } from './refusal.ts';

export interface Claims {
  /** Whom the token is about. */
  readonly sub: string;
  /** What the token is good for: one made for something else is refused. */
  readonly aud: string;
}

interface Times {
  readonly iat: number;
  readonly exp: number;
}

const HEADER = encode({ alg: 'ES256', typ: 'JWT' });
const MOST_REMEMBERED = 2000;

/** Signs and reads the project's tokens with a key that is made at the first start and never leaves the database. */
export class TokenKey {
  readonly #privateKey: KeyObject;
  readonly #publicKey: KeyObject;
  /** Tokens whose signature was found good. An app sends the same one for an hour. */
  readonly #verified = new Map<string, Claims & Times>();

  constructor(database: DatabaseSync) {
    this.#privateKey = createPrivateKey(storedKey(database));
    this.#publicKey = createPublicKey(this.#privateKey);
  }

  sign(claims: Claims, lifetimeSeconds: number): string {
    const iat = Math.floor(Date.now() / 1000);
    const content = `${HEADER}.${encode({ ...claims, iat, exp: iat + lifetimeSeconds })}`;
    const signature = sign('sha256', Buffer.from(content), { key: this.#privateKey, dsaEncoding: 'ieee-p1363' });
    return `${content}.${signature.toString('base64url')}`;
  }

  /** The claims are as they were signed for this audience, which is why their form needs no check. */
  read<Signed extends Claims>(token: string, audience: Signed['aud']): Signed {
    const claims = this.#verified.get(token) ?? this.#verify(token);
    if (claims?.aud !== audience) throw new AuthRefusal('INVALID_ID_TOKEN');
    if (claims.exp * 1000 <= Date.now()) throw new AuthRefusal('TOKEN_EXPIRED');
    return claims as Signed & Times;
  }

  #verify(token: string): (Claims & Times) | undefined {
    const [header, payload = '', signature = '', ...rest] = token.split('.');
    // A token never chooses how it is verified: only the header that we write ourselves will do.
    if (header !== HEADER || rest.length > 0) return undefined;
    const key = { key: this.#publicKey, dsaEncoding: 'ieee-p1363' } as const;
    const content = Buffer.from(`${header}.${payload}`);
    if (!verify('sha256', content, key, Buffer.from(signature, 'base64url'))) return undefined;
    const claims: Claims & Times = JSON.parse(Buffer.from(payload, 'base64url').toString());
    if (this.#verified.size >= MOST_REMEMBERED) this.#verified.clear();
    this.#verified.set(token, claims);
    return claims;
  }
}

function encode(value: object): string {
  return Buffer.from(JSON.stringify(value)).toString('base64url');
}

/** A secret of this installation that is stored nowhere: the same for the same purpose. */
export function secretFor(database: DatabaseSync, purpose: string): string {
  return createHmac('sha256', storedKey(database)).update(purpose).digest('base64url');
}

function storedKey(database: DatabaseSync): string {
  database.exec('CREATE TABLE IF NOT EXISTS tokenKey (pem TEXT NOT NULL) STRICT');
  const stored = database.prepare('SELECT pem FROM tokenKey').get()?.pem;
  if (typeof stored === 'string') return stored;
  const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const pem = privateKey.export({ type: 'pkcs8', format: 'pem' }).toString();
  database.prepare('INSERT INTO tokenKey VALUES (?)').run(pem);
  return pem;
}
