import { randomBytes } from 'node:crypto';
import type { Account } from '../auth/accounts.ts';
import { mailboxOf } from '../auth/emailAddress.ts';
import { secretFor } from '../auth/tokens.ts';
import { asRefusal, Refusal } from '../errors.ts';
import { having } from '../firestore/commonFilters.ts';
import { merge } from '../firestore/commonWrites.ts';
import { Timestamp, type Write } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import { choice, text } from '../http/fields.ts';
import type { Project } from '../project.ts';
import type { Callable } from './callable.ts';
import { hasCompletedProfile } from './userRecord.ts';

const DAY_MS = 24 * 60 * 60_000;
const NEW_ACCOUNT_MS = 7 * DAY_MS;
const BADGE_MS = 7 * DAY_MS;
const FRIENDS_PER_BADGE = 5;

/**
 * An address counts once, also for an account that is made after the first one was deleted. The ids are keyed digests:
 * they tell no address.
 */
const COUNTED_ADDRESSES = 'serverInvitedAddresses';

/**
 * Invitations between people. `serverReferrals/{uid}` holds the user's own `code`, how many invited
 * `friends` have counted, who invited the user (`inviter`), and whether that invitation has `counted`.
 */
export const referralAction: Callable = {
  name: 'referralAction',
  run({ project, account }, data) {
    const action = choice(data, 'action', ['apply', 'sync', 'status']);
    if (action === 'status') return status(project, account);
    try {
      if (action === 'apply') apply(project, account, text(data, 'code', { max: 100 }));
      countInvitation(project, account);
      return null;
    } catch (error) {
      if (error instanceof Refusal) throw error;
      // The app drops a refused code, but keeps it for a retry when the answer is UNAVAILABLE.
      throw new Refusal('UNAVAILABLE', asRefusal(error).message);
    }
  },
};

function apply(project: Project, { uid, createdAt }: Account, typed: string): void {
  const code = typed.trim().toUpperCase();
  const [owner] = project.store.find({
    collection: 'serverReferrals',
    where: having({ code }),
    limit: 1,
  });
  if (!owner) throw new Refusal('NOT_FOUND', 'referral-code-unknown');
  const inviter = idOf(owner.path);
  if (inviter === uid) throw new Refusal('INVALID_ARGUMENT', 'referral-code-own');

  const known = referralOf(project, uid).inviter;
  // The answer to an earlier call may have been lost.
  if (known === inviter) return;
  if (known) throw new Refusal('ALREADY_EXISTS', 'referral-already-applied');
  if (createdAt < Date.now() - NEW_ACCOUNT_MS) throw new Refusal('FAILED_PRECONDITION', 'referral-account-too-old');
  project.store.commit([merge(`serverReferrals/${uid}`, { inviter, counted: false })]);
}

/** An invitation counts once, as soon as the invited person has a verified address and a profile. */
function countInvitation(project: Project, { uid, email, emailVerified }: Account): void {
  const { inviter, counted } = referralOf(project, uid);
  const isReady = emailVerified && hasCompletedProfile(project.store.get(`users/${uid}`)?.fields);
  if (!inviter || counted || !isReady) return;

  const done = merge(`serverReferrals/${uid}`, { counted: true });
  const mailbox = mailboxOf(email);
  const address = `${COUNTED_ADDRESSES}/${secretFor(project.database, `invited ${mailbox}`)}`;
  const isOwn = mailboxOf(project.accounts.get(inviter)?.email ?? '') === mailbox;
  if (isOwn || project.store.get(address)) {
    project.store.commit([done]);
    return;
  }

  const friends = referralOf(project, inviter).friends + 1;
  const writes: Write[] = [done, merge(address, {}), merge(`serverReferrals/${inviter}`, { friends })];
  const isRewarded = friends % FRIENDS_PER_BADGE === 0 && project.store.get(`users/${inviter}`) !== undefined;
  if (isRewarded) {
    const from = Math.max(Date.now(), badgeEnd(project, inviter));
    writes.push(merge(`users/${inviter}`, { referralVerificationUntil: Timestamp.fromMillis(from + BADGE_MS) }));
  }
  project.store.commit(writes);
}

function status(project: Project, { uid }: Account): object {
  if (!hasCompletedProfile(project.store.get(`users/${uid}`)?.fields)) {
    throw new Refusal('FAILED_PRECONDITION', 'profile-incomplete');
  }
  const { code, friends } = referralOf(project, uid);
  const ownCode = code ?? issueCode(project, uid);
  return {
    code: ownCode,
    url: `${project.origin}/invite/${ownCode}`,
    progress: friends % FRIENDS_PER_BADGE,
    verifiedCount: friends,
    verificationUntil: badgeEnd(project, uid),
  };
}

function issueCode(project: Project, uid: string): string {
  const code = randomBytes(8).toString('hex').toUpperCase();
  project.store.commit([merge(`serverReferrals/${uid}`, { code })]);
  return code;
}

interface Referral {
  code: string | null;
  friends: number;
  inviter: string | null;
  counted: boolean;
}

function referralOf(project: Project, uid: string): Referral {
  const { code, friends, inviter, counted } = project.store.get(`serverReferrals/${uid}`)?.fields ?? {};
  return {
    code: typeof code === 'string' ? code : null,
    friends: typeof friends === 'number' ? friends : 0,
    inviter: typeof inviter === 'string' ? inviter : null,
    counted: counted === true,
  };
}

/** In milliseconds; 0 for a person who never had the badge. */
function badgeEnd(project: Project, uid: string): number {
  const end = project.store.get(`users/${uid}`)?.fields.referralVerificationUntil;
  return end instanceof Timestamp ? end.toMillis() : 0;
}
