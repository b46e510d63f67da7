/*
 * Runs the comment service against the local backend: writing, listing, refusals, review, blocking
 * and likes. Every test starts from the same small world, in which the user "me" meets a post, a
 * comment and a reply by "ana". Results are checked both through the service's lists and in the
 * stored records, because a comment that awaits review is in the store but not in a list.
 */
import { beforeEach, expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { type Fields, Reference, Timestamp } from '../../../backend/firestore/model';
import { safetyPreferences } from '../safety/safetyStore';
import { toggleCommentLike, toggleReplyLike } from './commentLikes';
import { getCommentReplies, getCommentsCount, getPostComments } from './readComments';
import { createComment, createReply, deleteComment, updateComment } from './writeComments';

const { faults, review, store } = backend.project;
const postRef = new Reference('posts/p');
const commentRef = new Reference('postComments/c');

/**
 * `fields` is spread last, so a test can override a default, as the deleted reply further down
 * does.
 */
function approved(author: string, seconds: number, fields: Fields): Fields {
  const userRef = new Reference(`users/${author}`);
  return { userRef, createdAt: new Timestamp(seconds), deleted: false, moderation: { status: 'approved' }, ...fields };
}

const comments = async () => (await getPostComments('p')).items;
const replies = async () => (await getCommentReplies('c')).items;
const notices = () => store.find({ collection: 'notifications' }).map(({ fields }) => fields);

// Blocked users are reset along with the store, or a block from one test would hide comments in
// the next. The review mode "hold" leaves new texts pending until a test approves them. The post's
// counter of 2 matches the comments `c` and `mine`.
beforeEach(async () => {
  store.clear();
  review.setMode('hold');
  safetyPreferences.update({ blockedUsers: [] });
  put({
    'users/ana': { username: 'ana' },
    'users/me': { username: 'me' },
    'posts/p': approved('ana', 1, { visibility: 'public', comments: 2 }),
    'posts/closed': approved('ana', 1, { visibility: 'public', allowComments: false }),
    'postComments/c': approved('ana', 2, { postRef, text: 'Hola', likes: 0, replies: 1 }),
    'postComments/mine': approved('me', 3, { postRef, text: 'Mío' }),
    'commentReplies/r': approved('ana', 4, { commentRef, text: 'Sí', likes: 0 }),
  });
  await enter('me');
});

test('a comment is counted at once, and listed after its review', async () => {
  const id = await createComment({ postId: 'p', text: '  Buena foto ' });
  expect(stored(`postComments/${id}`)).toMatchObject({ postRef, text: 'Buena foto', likes: 0, replies: 0 });
  expect(stored('posts/p')).toMatchObject({ comments: 3, moderation: { status: 'approved' } });
  // The post's own counter is at 3 already, while this count leaves out the pending comment.
  expect(await getCommentsCount('p')).toBe(2);
  // Stands in for the review's approval.
  put({ [`postComments/${id}`]: { ...stored(`postComments/${id}`), moderation: { status: 'approved' } } });
  expect((await comments()).map((comment) => comment.id)).toEqual([id, 'mine', 'c']);
});

test('only a reply to a reply names whom it answers', async () => {
  const plain = await createReply({ commentId: 'c', text: 'a', replyToUsername: 'ana' });
  // The plain reply above passes a name but no `replyToId`, so its name is not stored. Here the id
  // makes both fields count.
  const answer = await createReply({ commentId: 'c', text: 'b', replyToId: 'r', replyToUsername: 'ana' });
  expect(stored(`commentReplies/${plain}`)).not.toHaveProperty('replyToUsername');
  expect(stored(`commentReplies/${answer}`)).toMatchObject({
    replyToRef: new Reference('commentReplies/r'),
    replyToUsername: 'ana',
  });
  // One reply from the setup and the two written here.
  expect(stored('postComments/c')).toMatchObject({ replies: 3 });
});

test('a thread lists the oldest reply first, without the deleted ones', async () => {
  // `z` dates from second 1 and `r` from second 4. There is no user record for "nobody", hence the
  // null author.
  put({
    'commentReplies/z': approved('nobody', 1, { commentRef }),
    'commentReplies/gone': approved('ana', 2, { commentRef, deleted: true }),
  });
  expect(await replies()).toMatchObject([
    { id: 'z', author: null },
    { id: 'r', author: { username: 'ana' } },
  ]);
});

test('whoever has blocked somebody reads what the others wrote before fifty comments of theirs', async () => {
  // Sixty records are more than the fifty of a page, and all are newer than `mine` and `c`. The
  // first page of comments is therefore entirely by "troll", and the other two only turn up on the
  // second.
  for (let count = 0; count < 60; count++) {
    put({
      [`postComments/flood${count}`]: approved('troll', 100 + count, { postRef }),
      [`commentReplies/flood${count}`]: approved('troll', 100 + count, { commentRef }),
    });
  }
  expect(await comments()).toHaveLength(50);
  safetyPreferences.update({ blockedUsers: ['troll'] });
  // With the first page filtered down to nothing, reading has to go on instead of returning an
  // empty list.
  expect(await comments()).toMatchObject([{ id: 'mine' }, { id: 'c' }]);
  expect(await replies()).toMatchObject([{ id: 'r' }]);
});

// The writes are wrapped in functions because the table is built before `beforeEach` has signed in
// and stored anything. The last two rows are refused because `c` belongs to "ana".
test.each<[string, () => Promise<unknown>]>([
  ['El comentario está vacío', () => createComment({ postId: 'p', text: '  ' })],
  ['La respuesta está vacía', () => createReply({ commentId: 'c', text: '\n' })],
  ['La publicación no existe', () => createComment({ postId: 'p/x/y', text: 'a' })],
  ['El comentario no existe', () => createReply({ commentId: 'none', text: 'a' })],
  ['Comentarios desactivados', () => createComment({ postId: 'closed', text: 'a' })],
  ['No puedes cambiar este comentario', () => updateComment('c', 'a')],
  ['No puedes cambiar este comentario', () => deleteComment('c')],
])('refuses with "%s"', (message, write) => expect(write()).rejects.toThrow(message));

test('an edit goes back to review, and deleting twice lowers the counter once', async () => {
  await updateComment('mine', ' Nuevo ');
  // The edit puts an approved comment back to pending.
  expect(stored('postComments/mine')).toMatchObject({ text: 'Nuevo', edited: true, moderation: { status: 'pending' } });
  await deleteComment('mine');
  // The second call finds the comment already deleted and returns before it touches the counter,
  // which goes from 2 to 1 and not to 0.
  await deleteComment('mine');
  expect(stored('postComments/mine')).toMatchObject({ deleted: true });
  expect(stored('posts/p')).toMatchObject({ comments: 1 });
});

test('likes move their counter and notify the author; unlikes and own likes notify nobody', async () => {
  // Without a wanted state each call reverses the last one, so the counter ends at 0 again.
  expect([await toggleCommentLike('c'), await toggleCommentLike('c')]).toEqual([true, false]);
  await toggleCommentLike('mine');
  await toggleReplyLike('r');
  expect(await comments()).toMatchObject([
    { id: 'mine', liked: true, likes: 1 },
    { id: 'c', liked: false, likes: 0 },
  ]);
  expect(await replies()).toMatchObject([{ liked: true, likes: 1 }]);
  // The notice for the reply must name the post as well, which is only found by way of comment
  // `c`.
  const about = { recipientId: 'ana', postId: 'p', commentId: 'c' };
  // One for `c` and one for `r`. The unlike of `c` and the like of the user's own comment add
  // none.
  expect(notices()).toHaveLength(2);
  expect(notices()).toContainEqual(expect.objectContaining({ ...about, type: 'comment_like', replyId: null }));
  expect(notices()).toContainEqual(expect.objectContaining({ ...about, type: 'reply_like', replyId: 'r' }));
});

test('likes stay when the answer to them is lost', async () => {
  // With `after` the write is carried out and only its answer fails. A repeat that simply toggled
  // again would take the like back, giving false and a counter of 0.
  faults.order('firestore/write', { status: 'UNAVAILABLE', after: true, times: 2 });
  expect(await Promise.all([toggleCommentLike('c'), toggleReplyLike('r')])).toEqual([true, true]);
  expect([stored('postComments/c')?.likes, stored('commentReplies/r')?.likes]).toEqual([1, 1]);
});
