import type { ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { startProcess } from '../../backend/testing/backendProcess.ts';

/** Plain JSON, with `{$ref}`, `{$time}` and `{$bytes}` for what JSON lacks: see docs/control-api.md. */
export type Json = null | boolean | number | string | Json[] | { [field: string]: Json };
export type Fields = { [field: string]: Json };

export interface AccountWish {
  uid: string;
  email?: string;
  password?: string;
  verified?: boolean;
  disabled?: boolean;
  staff?: 'owner' | 'reviewer';
  /** Fields laid over a complete user record. Null: no record at all. */
  profile?: Fields | null;
}

export interface Mail {
  to: string;
  subject: string;
  text: string;
  links: string[];
  code: string | null;
}

export interface Call {
  name: string;
  uid: string | null;
  data: Fields;
  ok: boolean;
}

export interface SignIn {
  email: string;
  password: string;
}

export const PASSWORD = 'correct horse';
const PROJECT = 'korvex-local';

/** A backend of one's own: it serves the app, and tests prepare and inspect it. */
export class TestBackend {
  readonly origin: string;
  readonly #process: ChildProcess;

  private constructor(origin: string, process: ChildProcess) {
    this.origin = origin;
    this.#process = process;
  }

  static async start(): Promise<TestBackend> {
    const { origin, child } = await startProcess({ KORVEX_PORT: '0', KORVEX_DATA: ':memory:' });
    return new TestBackend(origin, child);
  }

  async stop(): Promise<void> {
    this.#process.kill();
    const [code] = await once(this.#process, 'exit');
    if (code) throw new Error('The backend met a fault: see its output above.');
  }

  /** Leaves the backend empty. */
  async reset(): Promise<void> {
    await this.#send('POST', 'reset', { seed: 'empty' });
  }

  /** The demo without its live match and campaigns, which arrive late and move or cover what a test presses. */
  async resetToQuietDemo(): Promise<void> {
    await this.resetToWholeDemo();
    await this.sports({});
    for (const { id } of await this.documents('promotions')) await this.remove(`promotions/${id}`);
  }

  /** The demo with its live match and campaigns. Returns how its user signs in. */
  async resetToWholeDemo(): Promise<SignIn> {
    return this.#send('POST', 'reset', { seed: 'demo' });
  }

  /** A person who is through with onboarding, unless the wish says otherwise. */
  async account(wish: AccountWish): Promise<{ uid: string; email: string; password: string }> {
    const { profile = {}, ...account } = wish;
    const signIn = { email: `${wish.uid}@example.com`, password: PASSWORD };
    await this.#send('POST', 'accounts', { ...signIn, ...account, ...(profile && { profile }) });
    return { ...signIn, ...account };
  }

  async document(path: string): Promise<Fields | null> {
    const answer = await this.#send<{ exists: boolean; data: Fields }>('GET', `documents/${path}`);
    return answer.exists ? answer.data : null;
  }

  async documents(collection: string): Promise<{ id: string; data: Fields }[]> {
    return (await this.#send<{ documents: { id: string; data: Fields }[] }>('GET', `documents/${collection}`))
      .documents;
  }

  /** Everything that is stored, by its path. */
  async allDocuments(): Promise<{ path: string; data: Fields }[]> {
    return (await this.#send<{ documents: { path: string; data: Fields }[] }>('GET', 'documents')).documents;
  }

  async put(path: string, fields: Fields): Promise<void> {
    await this.#send('PUT', `documents/${path}`, fields);
  }

  async patch(path: string, fields: Fields): Promise<void> {
    await this.#send('PATCH', `documents/${path}`, fields);
  }

  async remove(path: string): Promise<void> {
    await this.#send('DELETE', `documents/${path}`);
  }

  /** Oldest first. */
  async outbox(): Promise<Mail[]> {
    return this.#send('GET', 'outbox');
  }

  async reviewMode(mode: 'auto' | 'hold'): Promise<void> {
    await this.#send('POST', 'review', { mode });
  }

  async decide(path: string, status: 'approved' | 'rejected' | 'flagged' | 'hidden' = 'approved'): Promise<void> {
    await this.#send('POST', `review/${path}`, { status });
  }

  async calls(name: string): Promise<Call[]> {
    return this.#send('GET', `calls?name=${name}`);
  }

  /** How many records clients were sent since the last call, by collection. */
  async reads(): Promise<Record<string, number>> {
    return this.#send('GET', 'reads');
  }

  /** Calls a function of the server as somebody who has no page open. */
  async callAs({ email, password }: SignIn, name: string, data: Fields): Promise<void> {
    const signIn = `/identitytoolkit.googleapis.com/v1/accounts:signInWithPassword?key=local-key-${PROJECT}`;
    const { idToken } = await this.#request<{ idToken: string }>('POST', signIn, { email, password });
    await this.#request('POST', `/${PROJECT}/us-central1/${name}`, { data }, { Authorization: `Bearer ${idToken}` });
  }

  /** The next uses of a target fail, or come late. */
  async fault(fault: { target: string; times?: number; status?: string; delayMs?: number; after?: boolean }) {
    await this.#send('POST', 'faults', fault);
  }

  /** What the content API serves. */
  async content(content: { items?: Json[]; providers?: Json[]; recommendations?: Fields }): Promise<void> {
    await this.#send('POST', 'content', content);
  }

  /** What the scores function serves. */
  async sports(sports: Fields): Promise<void> {
    await this.#send('POST', 'sports', sports);
  }

  #send<T = unknown>(method: string, path: string, body?: object): Promise<T> {
    return this.#request(method, `/__control/${path}`, body);
  }

  async #request<T>(method: string, path: string, body?: object, headers?: Record<string, string>): Promise<T> {
    const answer = await fetch(this.origin + path, {
      method,
      ...(body && { body: JSON.stringify(body), headers: { ...headers, 'Content-Type': 'application/json' } }),
    });
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${method} ${path} answered ${answer.status}: ${text}`);
    return (text ? JSON.parse(text) : undefined) as T;
  }
}
