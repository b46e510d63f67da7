import { firstFilled } from '../../../src/records/fields.ts';
import { NAMES, nameOf } from '../../../src/records/readers.ts';
import { userRecord } from '../../access/people.ts';
import type { Account } from '../../auth/accounts.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { recordId } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { existing } from './decision.ts';

/** The account that the request's `id` names. */
export function namedAccount({ project }: Context, data: JsonObject): Account {
  return existing(project.accounts.get(recordId(data, 'id')));
}

/** How a user appears in an entry. An account may have no profile yet. */
export function personOf({ project }: Context, uid: string) {
  const user = userRecord(project.store, uid);
  const { email = '', displayName } = project.accounts.get(uid) ?? {};
  const username = firstFilled(user, ['username']);
  return {
    title: nameOf(user, NAMES.menu) || displayName || username || email || uid,
    username,
    email,
    avatar: firstFilled(user, ['photo_url', 'avatar']),
  };
}

/** What tells content apart in a list: its title, or else its author. The author's picture stands in for a missing one. */
export function labelOf(context: Context, title: string, ownerId: string) {
  return { title: title || handleOf(context, ownerId), avatar: personOf(context, ownerId).avatar };
}

/** "@ana", or nothing for a user without a name. */
export function handleOf(context: Context, uid: string): string {
  const { username } = personOf(context, uid);
  return username && `@${username}`;
}
