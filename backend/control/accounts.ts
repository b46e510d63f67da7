import type { Account } from '../auth/accounts.ts';
import { Refusal } from '../errors.ts';
import { merge } from '../firestore/commonWrites.ts';
import { settledUser } from '../functions/userRecord.ts';
import type { JsonObject } from '../http/exchange.ts';
import { choice, flag, has, object, recordId, text } from '../http/fields.ts';
import type { Project } from '../project.ts';
import { fromPlain } from './plainJson.ts';

export async function createAccount(project: Project, wish: JsonObject): Promise<object> {
  const account = await project.accounts.create({
    email: text(wish, 'email', { max: 254 }),
    verified: has(wish, 'verified') ? flag(wish, 'verified') : true,
    disabled: has(wish, 'disabled') && flag(wish, 'disabled'),
    ...(has(wish, 'uid') && { uid: recordId(wish, 'uid') }),
    ...(has(wish, 'password') && { password: text(wish, 'password', { min: 6, max: 200 }) }),
    ...(has(wish, 'staff') && { staff: choice(wish, 'staff', ['owner', 'reviewer']) }),
  });
  if (has(wish, 'profile')) {
    const username = account.uid.toLowerCase();
    const profile = { ...settledUser(username, account.uid), ...fromPlain(object(wish, 'profile')) };
    project.store.commit([merge(`users/${account.uid}`, profile)]);
  }
  return shown(account);
}

export function showAccount(project: Project, uid: string): object {
  const account = project.accounts.get(uid);
  if (!account) throw new Refusal('NOT_FOUND', `There is no account "${uid}".`);
  return shown(account);
}

function shown({ uid, email, emailVerified, disabled }: Account): object {
  return { uid, email, verified: emailVerified, disabled };
}
