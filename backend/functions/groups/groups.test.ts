/*
 * Runs the group actions against a real test backend, mostly by calling `groupAction` directly
 * with a made-up caller. Before each test the store is emptied and filled again with one private
 * group, whose ids lie in `groupId` and `postId`; `act` sends the current `groupId` unless told
 * otherwise, so a test that reassigns it moves its later calls to another group. A large table
 * checks each action for four kinds of user, and the tests after it cover privacy, paging,
 * blocking, bans, deleted accounts and calls made at the same moment.
 */
import { randomUUID } from 'node:crypto';
import { doc, getDoc, setDoc } from 'firebase/firestore';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import type { Account } from '../../auth/accounts.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { TestBackend } from '../../testing/testBackend.ts';
import { groupAction } from './groupAction.ts';
import type { get, list } from './reading.ts';
import { removeFromGroups } from './storage.ts';

const DRAFT = { name: 'Sintes', description: '', privacy: 'private', topic: 'music' };

let backend: TestBackend;
let groupId: string;
let postId: string;

/**
 * `fields` may replace the group and the request id, but `action` comes last and cannot be
 * replaced. The fresh request id makes each call a new request; a test that wants a repeat has to
 * pass its own.
 */
function act<Answer = { id: string }>(uid: string, action: string, fields: JsonObject = {}, verified = true): Answer {
  const context = { project: backend.project, caller: { uid, verified, staff: false }, account: {} as Account };
  return groupAction.run(context, { groupId, requestId: randomUUID(), ...fields, action }) as Answer;
}

const pageOf = (uid: string, fields?: JsonObject) => act<ReturnType<typeof get>>(uid, 'get', fields);
const listOf = (uid: string, fields?: JsonObject) => act<ReturnType<typeof list>>(uid, 'list', fields);
const snapshot = () => JSON.stringify([...backend.project.store.all()]);

/**
 * The preferences belong to `uid`, so the one who blocks comes first and the one who is blocked
 * second.
 */
function block(uid: string, blocked: string): void {
  backend.project.store.commit([merge(`users/${uid}/safetyPreferences/main`, { blockedUsers: [blocked] })]);
}

/** "done", "same" for a success that changes nothing, or the refusal's status. */
function outcomeOf(action: () => unknown): string {
  // The whole store is compared, so a write to a record that the test does not know of also shows.
  const before = snapshot();
  try {
    action();
    return snapshot() === before ? 'same' : 'done';
  } catch (error) {
    // Any other error is a defect and must fail the test instead of passing for an outcome.
    if (!(error instanceof Refusal)) throw error;
    // A refused action must leave nothing behind, not even a part of its writes.
    expect(snapshot()).toBe(before);
    return error.status;
  }
}

/**
 * Compares the stored counters with the records themselves. This works only while a group's posts
 * fit on one page, since `posts` holds no more than that.
 */
function expectTrueCounts(): void {
  for (const { id } of listOf('owner').mine) {
    const { group, members, posts } = pageOf('owner', { groupId: id });
    expect(group).toMatchObject({ memberCount: members.length, postCount: posts.length });
  }
}

beforeAll(async () => {
  backend = await TestBackend.start();
});
afterAll(() => backend.stop());

// Leaves the group with three members (owner, member, author), one open request and one post. The
// group is private, so each `join` only asks, and the approvals let in two of the three.
beforeEach(() => {
  backend.project.store.clear();
  groupId = act('owner', 'create', DRAFT).id;
  for (const uid of ['member', 'author', 'requester']) act(uid, 'join');
  for (const targetId of ['member', 'author']) act('owner', 'approve', { targetId });
  postId = act('author', 'post', { text: 'Hola' }).id;
});

const DENIED = 'PERMISSION_DENIED';
const UNFIT = 'FAILED_PRECONDITION';

// Each row runs once for each of the four users, on a fresh group. A repeated or pointless action
// by somebody entitled to it gives "same" and no refusal, so that clients can safely send it
// again.
describe.each<[string, JsonObject, ...string[]]>([
  // action, fields, and its outcome for: stranger, requester, member, owner
  ['list', {}, 'same', 'same', 'same', 'same'],
  ['get', {}, 'same', 'same', 'same', 'same'],
  ['create', DRAFT, 'done', 'done', 'done', 'done'],
  ['join', {}, 'done', 'same', 'same', 'same'],
  ['leave', {}, 'same', 'done', 'done', UNFIT],
  ['post', { text: 'Buenas' }, DENIED, DENIED, 'done', 'done'],
  ['removePost', {}, DENIED, DENIED, DENIED, 'done'],
  ['removePost', { postId: 'gone' }, 'same', 'same', 'same', 'same'],
  ['removeMember', { targetId: 'author' }, DENIED, DENIED, DENIED, 'done'],
  ['removeMember', { targetId: 'stranger' }, DENIED, DENIED, DENIED, 'same'],
  ['removeMember', { targetId: 'owner' }, DENIED, DENIED, DENIED, UNFIT],
  ['approve', { targetId: 'requester' }, DENIED, DENIED, DENIED, 'done'],
  ['approve', { targetId: 'member' }, DENIED, DENIED, DENIED, 'same'],
  ['approve', { targetId: 'stranger' }, DENIED, DENIED, DENIED, UNFIT],
  ['reject', { targetId: 'requester' }, DENIED, DENIED, DENIED, 'done'],
  ['reject', { targetId: 'member' }, DENIED, DENIED, DENIED, 'same'],
  ['delete', {}, DENIED, DENIED, DENIED, 'done'],
  ['delete', { groupId: 'gone' }, 'same', 'same', 'same', 'same'],
])('%s %j', (action, fields, ...outcomes) => {
  // Pairs each user with the outcome at the same place in the row, so the order of names here must
  // match the order of the columns.
  test.each(['stranger', 'requester', 'member', 'owner'].map((uid, at) => [uid, outcomes[at]]))(
    'by the %s: %s',
    (uid = '', outcome) => {
      // Comes first because it must change nothing: the second call then still finds the group as
      // it was set up.
      expect(outcomeOf(() => act(uid, action, { postId, ...fields }, false))).toBe(DENIED);
      expect(outcomeOf(() => act(uid, action, { postId, ...fields }))).toBe(outcome);
      expectTrueCounts();
    },
  );
});

// `lengths` counts posts, members and requests, in this order. The request is shown to the owner
// alone, and `memberCount` stays 3 for everybody because somebody who has only asked is not a
// member.
test.each([
  ['stranger', { role: '', requested: false }, true, [0, 0, 0]],
  ['requester', { role: '', requested: true }, true, [0, 0, 0]],
  ['member', { role: 'member', requested: false }, false, [1, 3, 0]],
  ['owner', { role: 'owner', requested: false }, false, [1, 3, 1]],
])('what the %s sees of a private group', (uid, group, locked, lengths) => {
  const page = pageOf(uid);
  expect(page).toMatchObject({ group: { ...group, memberCount: 3 }, locked });
  expect([page.posts.length, page.members.length, page.requests.length]).toEqual(lengths);
  // Somebody who has asked to join still finds the group among those to discover, marked as
  // requested.
  expect(listOf(uid)).toMatchObject(locked ? { mine: [], discover: [group] } : { mine: [group], discover: [] });
});

test('anybody reads and joins a public group, which shows current names', () => {
  groupId = act('owner', 'create', { ...DRAFT, privacy: 'public' }).id;
  act('owner', 'post', { text: '  Bienvenidos ' });
  backend.project.store.commit([merge('users/owner', { display_name: 'Ana Sol' })]);
  expect(pageOf('stranger').posts).toMatchObject([{ author: 'Ana Sol', text: 'Bienvenidos' }]);
  act('stranger', 'join');
  // The stranger has no user record, which is why the fallback name appears.
  expect(pageOf('stranger').members).toEqual([
    { uid: 'owner', name: 'Ana Sol', role: 'owner' },
    { uid: 'stranger', name: 'Usuario', role: 'member' },
  ]);
});

// Owning some group must not be enough: the post has to belong to the group named in the request.
// Where it does not, the call succeeds without touching the post.
test('a post is removed by its author, and not by the owner of another group', () => {
  const other = act('stranger', 'create', DRAFT).id;
  expect(outcomeOf(() => act('stranger', 'removePost', { groupId: other, postId }))).toBe('same');
  act('author', 'removePost', { postId });
  expect(pageOf('owner')).toMatchObject({ posts: [], group: { postCount: 0 } });
});

// Spaces around a name do not help it to the needed length, and characters that merely look blank
// do not make a name. The ids with slashes would otherwise reach into other paths of the store.
test.each<[string, JsonObject]>([
  ['create', { ...DRAFT, name: ' ab ' }],
  ['create', { ...DRAFT, name: '\u200b\u2800\u3164' }],
  ['create', { ...DRAFT, name: 'a'.repeat(61) }],
  ['create', { ...DRAFT, description: 'a'.repeat(501) }],
  ['create', { ...DRAFT, privacy: 'secret' }],
  ['create', { ...DRAFT, topic: 'cooking' }],
  ['create', { ...DRAFT, requestId: null }],
  ['post', { text: '  ' }],
  ['post', { text: 'a'.repeat(2001) }],
  ['get', { groupId: 'a/b/c' }],
  ['get', { cursor: '1.2.a/b' }],
])('%s refuses bad fields (%#)', (action, fields) => {
  expect(outcomeOf(() => act('owner', action, fields))).toBe('INVALID_ARGUMENT');
});

// The refused post must not use up the id, or the requester could not send it again once approved.
// The same id from another member is a request of its own, so three posts remain at the end: the
// first one, the requester's and the member's.
test('a request id acts once for its caller, and a failure leaves it unused', () => {
  const request = { text: 'Una vez', requestId: randomUUID() };
  expect(outcomeOf(() => act('requester', 'post', request))).toBe(DENIED);
  act('owner', 'approve', { targetId: 'requester' });
  const answer = act('requester', 'post', request);
  expect(act('requester', 'post', request)).toEqual(answer);
  expect(act('member', 'post', request)).not.toEqual(answer);
  expect(pageOf('owner').posts.map(({ authorId }) => authorId)).toEqual(['member', 'requester', 'author']);
});

// There are 25 posts, "Hola" being the oldest. The first page holds messages 23 to 4; message 4 is
// then removed, though the cursor names it, and the second page must still bring messages 3 to 0
// and "Hola".
test('posts come newest first, and a page goes on after its last post was removed', () => {
  const texts = Array.from({ length: 24 }, (_, index) => `Mensaje ${index}`);
  for (const text of texts) act('member', 'post', { text });
  const first = pageOf('member');
  act('member', 'removePost', { postId: first.posts.at(-1)?.id });
  const second = pageOf('member', { cursor: first.next });
  expect([...first.posts, ...second.posts].map(({ text }) => text)).toEqual([...texts.toReversed(), 'Hola']);
  expect(second.next).toBeNull();
});

// With the group from the setup there are 25, so the pages hold 20 and 5. The owner gets all 25 in
// one answer, in the same order.
test('groups to discover come by pages, own groups whole', () => {
  for (let count = 0; count < 24; count++) act('owner', 'create', DRAFT);
  const first = listOf('stranger');
  const second = listOf('stranger', { cursor: first.next });
  expect(first.discover).toHaveLength(20);
  expect([...first.discover, ...second.discover].map(({ id }) => id)).toEqual(listOf('owner').mine.map(({ id }) => id));
});

test('blocked people are left out, but the owner sees all posts', () => {
  for (const uid of ['member', 'owner']) block(uid, 'author');
  block('stranger', 'owner');
  expect(pageOf('member').posts).toEqual([]);
  expect(pageOf('owner').posts).toHaveLength(1);
  expect(listOf('stranger').discover).toEqual([]);
});

// The stored counter stays at 1 throughout; the banned author's post is subtracted on reading. The
// second ban is for somebody without posts, who must not disturb the count.
test('the posts of somebody who was expelled are neither shown nor counted, until the account is restored', () => {
  const { store } = backend.project;
  const counts = () => [pageOf('member').posts.length, ...listOf('member').mine.map(({ postCount }) => postCount)];
  store.commit([merge('serverBans/author', {}), merge('serverBans/other', {})]);
  expect(counts()).toEqual([0, 0]);
  store.commit([{ kind: 'delete', path: 'serverBans/author' }]);
  expect(counts()).toEqual([1, 1]);
});

// The block holds for private and public groups alike, and for members who were inside before it.
// Leaving must stay possible, or they would be stuck.
test('whom the owner has blocked can neither join, ask to join nor post, but leave', () => {
  const open = act('owner', 'create', { ...DRAFT, privacy: 'public' }).id;
  block('owner', 'stranger');
  for (const id of [groupId, open]) expect(outcomeOf(() => act('stranger', 'join', { groupId: id }))).toBe(DENIED);
  block('owner', 'member');
  expect(outcomeOf(() => act('member', 'post', { text: 'Sigo aquí' }))).toBe(DENIED);
  expect(outcomeOf(() => act('member', 'leave'))).toBe('done');
});

// The author's removal takes one member and one post off the counters. The owner's takes the whole
// group, with the records of the remaining member and the requester.
test('a deleted account leaves its groups, and takes along those it owns', () => {
  const { store } = backend.project;
  removeFromGroups(store, 'author');
  expect(pageOf('owner')).toMatchObject({ posts: [], group: { memberCount: 2, postCount: 0 } });
  removeFromGroups(store, 'owner');
  expect(outcomeOf(() => pageOf('member'))).toBe('NOT_FOUND');
  expect([...store.all()].filter(({ path }) => path.startsWith('group'))).toEqual([]);
});

// Each of the three joins twice at once. The owner is inside already and the others may count only
// once, so six calls must end at 3.
test('clients reach none of the records, and counts hold when they act at the same moment', async () => {
  const people = await Promise.all(['owner', 'bo', 'cleo'].map((uid) => backend.signIn(uid)));
  groupId = act('owner', 'create', { ...DRAFT, privacy: 'public', requestId: 'first' }).id;
  await Promise.all([...people, ...people].map((person) => person.call('groupAction', { groupId, action: 'join' })));
  expect(pageOf('owner').group.memberCount).toBe(3);

  const paths = [`groups/${groupId}`, `groupMembers/${groupId}_owner`, `groupPosts/${postId}`];
  // The first two are the group's owner and an ordinary member: even they may not read or write
  // the records directly.
  for (const { db } of people.slice(0, 2)) {
    for (const path of [...paths, 'users/owner/requestReceipts/first']) {
      await expect(getDoc(doc(db, path))).rejects.toMatchObject({ code: 'permission-denied' });
      await expect(setDoc(doc(db, path), { text: 'x' })).rejects.toMatchObject({ code: 'permission-denied' });
    }
  }
});
