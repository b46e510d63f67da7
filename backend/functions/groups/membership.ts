/*
 * Changes what a user is to a group. Each action is a small function from the present standing to
 * the next one, or a refusal; `ownMove` and `ownersMove` settle whose standing is meant and who
 * may change it, and `apply` reads the store and commits the difference. The two exported guards
 * check the caller against the group's owner.
 */
import { textOf } from '../../../src/records/fields.ts';
import { hasBlocked } from '../../access/blockedUsers.ts';
import { Refusal } from '../../errors.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { recordId } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { requireGroup, type Standing, standingChange, standingOf } from './storage.ts';

/** The standing that follows from the present one. Where an action's result holds already, it stays the same. */
type Move = (present: Standing, isPrivate: boolean) => Standing;

/**
 * `ownMove` can be used above its own text only because function declarations are hoisted.
 */
const enter = ownMove((present, isPrivate) => {
  if (present !== 'stranger') return present;
  return isPrivate ? 'requester' : 'member';
});

/**
 * `enter` stays private to this module, so nobody can join around the check for a block.
 */
export function join(context: Context, data: JsonObject): void {
  requireUnblocked(context, recordId(data, 'groupId'));
  enter(context, data);
}

export const leave = ownMove((present) => {
  if (present === 'owner') throw new Refusal('FAILED_PRECONDITION', 'group-owner-stays');
  return 'stranger';
});

export const approve = ownersMove((present) => {
  if (present === 'stranger') throw new Refusal('FAILED_PRECONDITION', 'group-request-missing');
  return present === 'requester' ? 'member' : present;
});

export const reject = ownersMove((present) => (present === 'requester' ? 'stranger' : present));

/**
 * An open request is left as it is; `reject` is what ends one.
 */
export const removeMember = ownersMove((present) => {
  if (present === 'owner') throw new Refusal('FAILED_PRECONDITION', 'group-owner-stays');
  return present === 'member' ? 'stranger' : present;
});

export function requireOwner({ project, caller }: Context, groupId: string): void {
  const { ownerId } = requireGroup(project.store, groupId).fields;
  if (ownerId !== caller.uid) throw new Refusal('PERMISSION_DENIED', 'group-owner-only');
}

/** Whoever the owner has blocked neither comes in nor writes there. */
export function requireUnblocked({ project: { store }, caller }: Context, groupId: string): void {
  const { ownerId } = requireGroup(store, groupId).fields;
  if (hasBlocked(store, textOf(ownerId), caller.uid)) throw new Refusal('PERMISSION_DENIED', 'group-closed-to-you');
}

/** An action by which callers change their own standing. */
function ownMove(move: Move) {
  return (context: Context, data: JsonObject) => apply(context, recordId(data, 'groupId'), context.caller.uid, move);
}

/** An action by which the owner changes the standing of `targetId`. */
function ownersMove(move: Move) {
  return (context: Context, data: JsonObject) => {
    const groupId = recordId(data, 'groupId');
    // Checked before `targetId` is read, so that others learn nothing about the target.
    requireOwner(context, groupId);
    apply(context, groupId, recordId(data, 'targetId'), move);
  };
}

function apply({ project: { store } }: Context, groupId: string, uid: string, move: Move): void {
  const { privacy } = requireGroup(store, groupId).fields;
  const present = standingOf(store, groupId, uid);
  const next = move(present, privacy === 'private');
  // Writing an unchanged standing would set `createdAt` anew and so move the user's place in the
  // lists.
  if (next !== present) store.commit(standingChange(store, groupId, uid, next));
}
