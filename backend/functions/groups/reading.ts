/*
 * Answers the two reading actions: `list` gives the caller's groups and a page of others to
 * discover, `get` one group with its posts and people. Both work out the caller's standing first,
 * since it decides what is shown, and pass groups through `summaryOf`, so that counts and roles
 * look alike in both. Posts of banned people are looked up once per request and subtracted from
 * the counts. Nothing is written here.
 */
import { countOf, textOf } from '../../../src/records/fields.ts';
import { NAMES, nameOf } from '../../../src/records/readers.ts';
import { BANS, isBanned } from '../../access/bans.ts';
import { hasBlocked } from '../../access/blockedUsers.ts';
import { userRecord } from '../../access/people.ts';
import { having } from '../../firestore/commonFilters.ts';
import type { StoredDocument } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { recordId } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { createdAt, newestPage } from '../newestPage.ts';
import { findGroup, GROUPS, isInside, MEMBERS, POSTS, requireGroup, type Standing, standingOf } from './storage.ts';

/** With `home`, the caller only wants to know of their own groups. */
export function list({ project: { store }, caller: { uid } }: Context, data: JsonObject) {
  const standingIn = (group: StoredDocument) => standingOf(store, idOf(group.path), uid);
  const hidden = hiddenPosts(store);
  const summary = (group: StoredDocument) => summaryOf(group, standingIn(group), hidden);
  // Groups with an open request are dropped here and can turn up under `discover`. Those that
  // `findGroup` does not return, such as a banned owner's, vanish from the list without an error.
  const mine = memberships(store, { uid })
    .filter(({ standing }) => isInside(standing))
    .flatMap(({ groupId }) => findGroup(store, textOf(groupId)) ?? [])
    .map(summary)
    .reverse();
  if (data.home === true) return { mine, discover: [], next: null };

  // Groups whose owner the caller has blocked are not offered.
  const isOffered = (group: StoredDocument) => {
    const ownerId = textOf(group.fields.ownerId);
    return !isBanned(store, ownerId) && !isInside(standingIn(group)) && !hasBlocked(store, uid, ownerId);
  };
  const { records, next } = newestPage(store, data, { collection: GROUPS }, isOffered);
  return { mine, discover: records.map(summary), next };
}

export function get({ project: { store }, caller: { uid } }: Context, data: JsonObject) {
  const groupId = recordId(data, 'groupId');
  const record = requireGroup(store, groupId);
  const standing = standingOf(store, groupId, uid);
  const group = summaryOf(record, standing, hiddenPosts(store));
  // Outsiders still get the summary, counts included, so that they can decide whether to ask.
  if (group.privacy === 'private' && !isInside(standing)) {
    return { group, locked: true, posts: [], members: [], requests: [], next: null };
  }

  const isOwner = standing === 'owner';
  // The owner moderates the group, and so has to see every post.
  const isShown = ({ fields: { authorId } }: StoredDocument) =>
    !isBanned(store, textOf(authorId)) && (isOwner || !hasBlocked(store, uid, textOf(authorId)));
  const { records, next } = newestPage(store, data, { collection: POSTS, where: having({ groupId }) }, isShown);
  // Not paged: the cursor moves through the posts alone, and members and requests come whole with
  // every page.
  const people = memberships(store, { groupId });
  const named = (uid: unknown) => ({ uid, name: memberName(store, uid) });
  return {
    group,
    locked: false,
    posts: records.map((post) => postOf(store, post)),
    members: people.filter((one) => isInside(one.standing)).map((one) => ({ ...named(one.uid), role: one.standing })),
    requests: people.filter((one) => isOwner && one.standing === 'requester').map((one) => named(one.uid)),
    next,
  };
}

/** Oldest first, which puts a group's owner at the top. */
function memberships(store: DocumentStore, of: { uid: string } | { groupId: string }) {
  // A change of standing writes `createdAt` anew, so an approved member ranks by the approval, not
  // by the request.
  const orderBy = [{ field: ['createdAt'], direction: 'asc' }] as const;
  return store.find({ collection: MEMBERS, where: having(of), orderBy }).map(({ fields }) => fields);
}

function summaryOf({ path, fields }: StoredDocument, standing: Standing, hidden: HiddenPosts) {
  const { name, description, privacy, topic, memberCount } = fields;
  const id = idOf(path);
  // The stored counter includes hidden posts: with 5 stored and 2 of them hidden, 3 are reported.
  const postCount = Math.max(0, countOf(fields.postCount) - (hidden.get(id)?.length ?? 0));
  const own = { role: isInside(standing) ? standing : '', requested: standing === 'requester' };
  return { id, name, description, privacy, topic, memberCount, postCount, ...own };
}

/** By group the posts of banned people, which are kept in case their accounts are restored. */
type HiddenPosts = ReadonlyMap<string, readonly StoredDocument[]>;

/**
 * Makes one query for the bans and another for each banned person, so callers should fetch this
 * once and share it between summaries.
 */
function hiddenPosts(store: DocumentStore): HiddenPosts {
  const postsBy = (authorId: string) => store.find({ collection: POSTS, where: having({ authorId }) });
  const posts = store.find({ collection: BANS }).flatMap(({ path }) => postsBy(idOf(path)));
  return Map.groupBy(posts, ({ fields }) => textOf(fields.groupId));
}

function postOf(store: DocumentStore, post: StoredDocument) {
  const { authorId, text } = post.fields;
  // Whole milliseconds are coarser than the order of the page, so two posts can show the same
  // time; their order in the list is what counts.
  const time = Math.floor(createdAt(post).toMillis());
  return { id: idOf(post.path), author: memberName(store, authorId), authorId, createdAt: time, text };
}

/**
 * Looked up at each reading, not stored with the post, so a changed name also appears on old
 * posts.
 */
function memberName(store: DocumentStore, uid: unknown): string {
  return nameOf(userRecord(store, uid), NAMES.person) || 'Usuario';
}
