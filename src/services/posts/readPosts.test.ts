import { beforeEach, expect, test } from 'vitest';
import { auth, backend, enter, put } from '@/testing/localBackend';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { getPostById, getPosts, getUserPosts } from './readPosts';

const me = new Reference('users/me');
const ana = new Reference('users/ana');

function post(fields: Fields = {}): Fields {
  return {
    userRef: ana,
    status: 'active',
    deleted: false,
    visibility: 'public',
    moderation: { status: 'approved' },
    createdAt: new Timestamp(1),
    ...fields,
  };
}

beforeEach(async () => {
  backend.project.store.clear();
  backend.project.review.setMode('hold');
  await enter('me');
});

test('a post comes with its author and the own marks', async () => {
  put({
    'users/ana': { displayName: 'Ana', username: 'ana', photo_url: 'https://a/ana.jpg', isVerified: true },
    'posts/p': post({ text: 'Hola' }),
    'posts/orphan': post({ userRef: new Reference('users/gone') }),
    'postLikes/p_me': { userRef: me },
    'postSaves/p_ana': { userRef: ana },
  });
  const author = { name: 'Ana', username: 'ana', picture: 'https://a/ana.jpg', verified: true };
  expect(await getPostById('p')).toMatchObject({ id: 'p', text: 'Hola', author, liked: true, savedByMe: false });
  expect(await getPostById('orphan')).toMatchObject({ id: 'orphan', author: null });
});

test.each<[string, Fields, boolean]>([
  ['is private', { visibility: 'private' }, false],
  ['is private, but mine', { visibility: 'private', userRef: me }, true],
  ['is for followers', { visibility: 'followers' }, false],
  ['is for followers of somebody I follow', { visibility: 'followers', userRef: new Reference('users/bo') }, true],
  ['waits for its review', { moderation: { status: 'pending' } }, false],
  ['waits for its review, but is mine', { moderation: { status: 'pending' }, userRef: me }, true],
  ['was suspended', { moderation: { status: 'hidden' } }, false],
  ['was suspended, but is mine', { moderation: { status: 'hidden' }, userRef: me }, true],
  ['was hidden', { hidden: true }, false],
  ['was deleted', { deleted: true, status: 'deleted', userRef: me }, false],
])('a post that %s opens by its id: %3$j', async (_, fields, opens) => {
  put({ 'posts/p': post(fields), 'users/bo': { followers: ['me'] } });
  expect((await getPostById('p'))?.id).toBe(opens ? 'p' : undefined);
});

test.each(['', 'gone', 'a/b'])('nothing opens by the id "%s"', async (id) => {
  expect(await getPostById(id)).toBeNull();
});

test('lists hold the newest posts that the reader may see', async () => {
  put({
    'posts/old': post({ createdAt: new Timestamp(1) }),
    'posts/middle': post({ createdAt: new Timestamp(2), userRef: me }),
    'posts/new': post({ createdAt: new Timestamp(3) }),
    'posts/fans': post({ createdAt: new Timestamp(4), visibility: 'followers' }),
    'posts/private': post({ createdAt: new Timestamp(5), visibility: 'private' }),
    'posts/pending': post({ createdAt: new Timestamp(6), moderation: { status: 'pending' } }),
    'posts/deleted': post({ createdAt: new Timestamp(7), deleted: true }),
  });
  const idsOf = (posts: { id: string }[]) => posts.map(({ id }) => id);
  expect(idsOf(await getPosts())).toEqual(['new', 'middle', 'old']);
  expect(idsOf(await getUserPosts('ana'))).toEqual(['fans', 'new', 'old']);
  expect(idsOf(await getUserPosts('ana', 2))).toEqual(['fans', 'new']);
  await enter('ana');
  expect(idsOf(await getUserPosts('ana'))).toEqual(['pending', 'private', 'fans', 'new', 'old']);
  await auth.signOut();
  await expect(getUserPosts('a/b')).resolves.toEqual([]);
});
