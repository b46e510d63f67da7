import { textOf } from '../../../src/records/fields.ts';
import { isBanned } from '../../access/bans.ts';
import { Refusal } from '../../errors.ts';
import { having } from '../../firestore/commonFilters.ts';
import type { Fields, StoredDocument, Write } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import type { DocumentStore } from '../../firestore/store.ts';

/*
 * Three collections, all closed to clients:
 *
 *     groups/{id}                    name, description, privacy, topic, ownerId, memberCount, postCount
 *     groupMembers/{groupId}_{uid}   groupId, uid, standing
 *     groupPosts/{id}                groupId, authorId, text
 *
 * Each record also has `createdAt`. An action reads and commits without waiting in between, so two never interleave.
 */
export const GROUPS = 'groups';
export const MEMBERS = 'groupMembers';
export const POSTS = 'groupPosts';

const STANDINGS = ['owner', 'member', 'requester'] as const;

/** What a user is to a group. A stranger has no record in it. */
export type Standing = (typeof STANDINGS)[number] | 'stranger';

export const groupPath = (groupId: string) => `${GROUPS}/${groupId}`;
export const memberPath = (groupId: string, uid: string) => `${MEMBERS}/${groupId}_${uid}`;
export const postPath = (postId: string) => `${POSTS}/${postId}`;

/** A banned owner's group counts as missing. */
export function findGroup(store: DocumentStore, groupId: string): StoredDocument | undefined {
  const group = store.get(groupPath(groupId));
  return group && !isBanned(store, textOf(group.fields.ownerId)) ? group : undefined;
}

export function requireGroup(store: DocumentStore, groupId: string): StoredDocument {
  const group = findGroup(store, groupId);
  if (!group) throw new Refusal('NOT_FOUND', 'group-not-found');
  return group;
}

export function standingOf(store: DocumentStore, groupId: string, uid: string): Standing {
  const stored = store.get(memberPath(groupId, uid))?.fields.standing;
  return STANDINGS.find((standing) => standing === stored) ?? 'stranger';
}

export function isInside(standing: unknown): boolean {
  return standing === 'owner' || standing === 'member';
}

/** The time of the commit orders the lists: no two commits share one. */
export function created(path: string, fields: Fields): Write {
  return { kind: 'set', path, fields, transforms: [{ field: ['createdAt'], kind: 'serverTime' }] };
}

export function counted(groupId: string, counter: 'memberCount' | 'postCount', by: number): Write {
  const transforms = [{ field: [counter], kind: 'increment', by }] as const;
  return { kind: 'set', path: groupPath(groupId), fields: {}, mask: [], transforms };
}

/** Gives a user another standing, and moves the member count with it. */
export function standingChange(store: DocumentStore, groupId: string, uid: string, standing: Standing): Write[] {
  const path = memberPath(groupId, uid);
  const gain = Number(isInside(standing)) - Number(isInside(standingOf(store, groupId, uid)));
  return [
    standing === 'stranger' ? { kind: 'delete', path } : created(path, { groupId, uid, standing }),
    counted(groupId, 'memberCount', gain),
  ];
}

export function postRemoval({ path, fields }: StoredDocument): Write[] {
  return [{ kind: 'delete', path }, counted(textOf(fields.groupId), 'postCount', -1)];
}

export function groupRemoval(store: DocumentStore, group: StoredDocument): Write[] {
  const where = having({ groupId: idOf(group.path) });
  const contents = [MEMBERS, POSTS].flatMap((collection) => store.find({ collection, where }));
  return [group, ...contents].map(({ path }) => ({ kind: 'delete', path }));
}

/** For a deleted account: its groups go, and so do its memberships, requests and posts in other groups. */
export function removeFromGroups(store: DocumentStore, uid: string): void {
  const find = (collection: string, fields: Fields) => store.find({ collection, where: having(fields) });
  // In a commit of its own, so that no count is moved on a group that is gone.
  store.commit(find(GROUPS, { ownerId: uid }).flatMap((group) => groupRemoval(store, group)));
  store.commit([
    ...find(MEMBERS, { uid }).flatMap(({ fields }) => standingChange(store, textOf(fields.groupId), uid, 'stranger')),
    ...find(POSTS, { authorId: uid }).flatMap(postRemoval),
  ]);
}
