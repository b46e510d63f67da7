import { increment, serverTimestamp, type Transaction } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';
import type { PostCommentFields } from '@/records/comments';
import { countOf } from '@/records/fields';
import { requirePublication } from '../content/requirePublication';
import { updateModeratedDocument, withReview } from '../data/moderatedAccess';
import { readRecord } from '../data/readRecord';
import { recordAt } from '../data/records';
import { storeNewRecord } from '../data/storeNewRecord';
import { writeNow } from '../data/writeNow';
import { acceptsComments } from '../posts/post';
import { postReference } from '../posts/postReference';
import { contentOwnerId } from '../safety/safetyFilter';
import { requireSameUser, requireSignedIn } from '../session';
import { commentReference, referencedId } from './commentReference';

interface NewComment {
  postId: string;
  text: string;
}

interface NewReply {
  commentId: string;
  text: string;
  /** The reply that this one answers, and its author's name. */
  replyToId?: string;
  replyToUsername?: string;
}

/** Resolves with the comment's id. The review lists it and notifies the post's author. */
export async function createComment({ postId, text }: NewComment, version?: object): Promise<string> {
  const uid = requireSignedIn();
  const written = requireText(text, 'El comentario está vacío');
  await requireOpenPost(postId);
  const postRef = postReference(postId);
  const comment = { postRef, ...freshFields(uid, written), replies: 0 };
  const count = (transaction: Transaction) =>
    transaction.update(postRef, { comments: increment(1), updatedAt: serverTimestamp() });
  return storeNewRecord(COLLECTIONS.postComments, comment, count, version);
}

/** Resolves with the reply's id. A reply to a reply is stored under the same comment. */
export async function createReply(
  { commentId, text, replyToId, replyToUsername }: NewReply,
  version?: object,
): Promise<string> {
  const uid = requireSignedIn();
  const written = requireText(text, 'La respuesta está vacía');
  const comment = await readRecord(COLLECTIONS.postComments, commentId);
  if (!comment || comment.deleted === true) throw new Error(uiText('El comentario no existe'));
  await requireOpenPost(referencedId(comment.postRef));
  const commentRef = commentReference(COLLECTIONS.postComments, commentId);
  const answered = replyToId && {
    replyToRef: commentReference(COLLECTIONS.commentReplies, replyToId),
    ...(replyToUsername && { replyToUsername }),
  };
  const reply = { commentRef, ...freshFields(uid, written), ...answered };
  const count = (transaction: Transaction) =>
    transaction.update(commentRef, { replies: increment(1), updatedAt: serverTimestamp() });
  return storeNewRecord(COLLECTIONS.commentReplies, reply, count, version);
}

// `updateComment` and `deleteComment` are part of the comment service's interface. No screen needs them yet.

/** Edits the user's comment, which leaves the lists until it is approved again. */
export async function updateComment(commentId: string, text: string): Promise<void> {
  const uid = requireSignedIn();
  const written = requireText(text, 'El comentario está vacío');
  requireOwnComment(await readRecord(COLLECTIONS.postComments, commentId), uid);
  const changes = { text: written, edited: true, updatedAt: serverTimestamp() };
  await updateModeratedDocument(commentReference(COLLECTIONS.postComments, commentId), changes);
}

/** Marks the user's comment as deleted and lowers its post's counter, once. Its replies and likes stay. */
export async function deleteComment(commentId: string): Promise<void> {
  const uid = requireSignedIn();
  const reference = commentReference(COLLECTIONS.postComments, commentId);
  const write = async (transaction: Transaction) => {
    const comment = requireOwnComment((await transaction.get(reference)).data(), uid);
    if (comment.deleted === true) return;
    // Read outside the transaction: a post that has become private must not keep the comment from being deleted.
    const post = await readRecord(COLLECTIONS.posts, referencedId(comment.postRef));
    transaction.update(reference, withReview(reference, { deleted: true, updatedAt: serverTimestamp() }));
    if (!post || countOf(post.comments) === 0) return;
    transaction.update(postReference(post.id), { comments: increment(-1), updatedAt: serverTimestamp() });
  };
  await writeNow(write, { isRepeatable: true });
}

function requireText(text: string, refusal: string): string {
  if (!text.trim()) throw new Error(uiText(refusal));
  return text.trim();
}

async function requireOpenPost(id: string | undefined): Promise<void> {
  const uid = requireSignedIn();
  const post = await requirePublication(COLLECTIONS.posts, id);
  requireSameUser(uid);
  if (!acceptsComments(post)) throw new Error(uiText('Comentarios desactivados'));
}

function requireOwnComment(comment: PostCommentFields | undefined, uid: string): PostCommentFields {
  if (!comment) throw new Error(uiText('El comentario no existe'));
  if (contentOwnerId(comment) !== uid) throw new Error(uiText('No puedes cambiar este comentario'));
  return comment;
}

function freshFields(uid: string, text: string) {
  return {
    userRef: recordAt(COLLECTIONS.users, uid),
    text,
    likes: 0,
    createdAt: serverTimestamp(),
    updatedAt: serverTimestamp(),
    edited: false,
    deleted: false,
  };
}
