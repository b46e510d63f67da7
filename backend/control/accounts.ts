import { Refusal } from '../errors.ts';
import { choice, flag, has, object, text } from '../functions/fields.ts';
import { merge } from '../functions/merge.ts';
import { settledUser } from '../functions/userRecord.ts';
import type { JsonObject } from '../http.ts';
import type { Account, Project } from '../project.ts';
import { fromPlain } from './plainJson.ts';

export async function createAccount(project: Project, wish: JsonObject): Promise<object> {
  const account = await project.accounts.create({
    email: text(wish, 'email', { max: 254 }),
    verified: has(wish, 'verified') ? flag(wish, 'verified') : true,
    disabled: has(wish, 'disabled') && flag(wish, 'disabled'),
    ...(has(wish, 'uid') && { uid: text(wish, 'uid', /^[\w-]{1,128}$/) }),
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
