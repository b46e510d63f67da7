import type { Caller } from '../access/viewer.ts';
import type { Account } from '../auth/accounts.ts';
import { Refusal } from '../errors.ts';
import type { JsonObject } from '../http/exchange.ts';
import type { Project } from '../project.ts';

export interface Context {
  readonly project: Project;
  readonly caller: Caller;
  readonly account: Account;
}

/** A server function for signed-in people. What `run` returns, or its promise holds, is the answer. */
export interface Callable {
  readonly name: string;
  run(context: Context, data: JsonObject): unknown;
}

/** A server function that also answers people who can't sign in. */
export interface OpenCallable {
  readonly name: string;
  readonly open: true;
  /** Fields of the request that are kept out of the call log. */
  readonly secrets: readonly string[];
  run(project: Project, data: JsonObject): unknown;
}

export function requireVerified({ caller }: Context): void {
  if (!caller.verified) throw new Refusal('PERMISSION_DENIED', 'email-not-verified');
}
