import type { StaffRole } from '../../auth/accounts.ts';
import type { JsonObject } from '../../http/exchange.ts';
import type { Context } from '../callable.ts';

/** One operation of the review centre. It has to say who may call it: `adminPanel` checks that before `run`. */
export interface Operation {
  readonly allows: 'everybody' | 'staff' | 'owner';
  run(context: Context, data: JsonObject): unknown;
}

/** Operations by the name that a request gives in `op`. */
export type Operations = Readonly<Record<string, Operation>>;

/** Read from the account at every call, never from the user record or the token. Null for those who aren't staff. */
export function staffRoleOf({ account }: Context): StaffRole | null {
  return account.emailVerified ? account.staff : null;
}

export function mayCall({ allows }: Operation, context: Context): boolean {
  const role = staffRoleOf(context);
  return { everybody: true, staff: role !== null, owner: role === 'owner' }[allows];
}
