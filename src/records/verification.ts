import { type Fields, fieldsOf } from './fields.ts';

/** A user record, a `Person`, or any summary that has these fields. */
export type Verifiable =
  | Fields
  | { readonly verified?: unknown; readonly isVerified?: unknown; readonly referralVerificationUntil?: unknown }
  | null
  | undefined;

/** When the badge that was earned by invitations ends, in milliseconds. 0 when there is none. */
export function verificationExpiry(user: Verifiable): number {
  const until = user?.referralVerificationUntil;
  if (typeof until === 'number') return until;
  const { toMillis, seconds } = fieldsOf(until);
  if (typeof toMillis === 'function') return toMillis.call(until);
  return typeof seconds === 'number' ? seconds * 1000 : 0;
}

export function isPermanentlyVerified(user: Verifiable): boolean {
  return user?.verified === true || user?.isVerified === true;
}

export function hasVerification(user: Verifiable, now = Date.now()): boolean {
  return isPermanentlyVerified(user) || verificationExpiry(user) > now;
}
