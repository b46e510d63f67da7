import type { Account } from '../../auth/accounts.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { Timestamp } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import { text } from '../../http/fields.ts';
import { PAGE_SIZE } from '../newestPage.ts';
import { decision, existing, typed } from './decision.ts';
import type { Section } from './listing.ts';
import type { Operations } from './operation.ts';
import { namedAccount, personOf } from './people.ts';

/** Only keeps revoked reviewers on the list. Who is staff is told by the accounts alone. */
const FORMER_STAFF = 'serverFormerStaff';

/** The owner comes first. The cursor is the number of members shown so far. */
export const teamSection: Section = (context, data) => {
  const { accounts, store } = context.project;
  const former = store.find({ collection: FORMER_STAFF }).flatMap(({ path }) => accounts.get(idOf(path)) ?? []);
  const members = [...accounts.staff(), ...former.filter(({ staff }) => staff === null)].sort(
    (one, other) => rankOf(one) - rankOf(other) || one.email.localeCompare(other.email),
  );
  const start = data.cursor ? Number(text(data, 'cursor', /^\d{1,6}$/)) : 0;
  const end = start + PAGE_SIZE;
  const items = members.slice(start, end).map(({ uid, staff, disabled }) => ({
    id: uid,
    collection: 'team',
    kind: 'team',
    ...personOf(context, uid),
    role: staff ?? 'reviewer',
    active: staff !== null,
    suspended: disabled,
  }));
  return { items, next: end < members.length ? String(end) : null };
};

export const teamOperations: Operations = {
  invite: decision('owner', ({ project: { accounts } }, data) => {
    const { uid, email, emailVerified, disabled, staff } = existing(
      accounts.findByEmail(typed(data, 'email', { min: 1, max: 254 })),
    );
    if (!emailVerified || disabled || staff === 'owner') {
      throw new Refusal('FAILED_PRECONDITION', 'This account cannot become a reviewer.');
    }
    accounts.setStaff(uid, 'reviewer');
    return { what: 'Revisor añadido', subject: email, target: uid, writes: [] };
  }),

  revoke: decision('owner', (context, data) => {
    const { uid, email, staff } = namedAccount(context, data);
    if (staff !== 'reviewer') throw new Refusal('FAILED_PRECONDITION', 'Only a reviewer can be revoked.');
    context.project.accounts.setStaff(uid, null);
    const writes = [merge(`${FORMER_STAFF}/${uid}`, { revokedAt: Timestamp.now() })];
    return { what: 'Acceso retirado', subject: email, target: uid, writes };
  }),
};

function rankOf({ staff }: Account): number {
  return ['owner', 'reviewer', null].indexOf(staff);
}
