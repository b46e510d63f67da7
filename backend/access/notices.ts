import { ownerOf } from '../../src/records/author.ts';
import { byNoticeType, pageOpenedBy } from '../../src/records/notices.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { uidOf } from '../../src/records/uids.ts';
import type { Fields } from '../firestore/model.ts';
import { idOf, kindOf } from '../firestore/paths.ts';
import type { FieldName } from '../serverRecords.ts';
import { answeredPath } from './answers.ts';
import { uidsIn } from './people.ts';
import { type Edit, isServerTime, type Look, type Rule, touchesOnly } from './rule.ts';
import { contentAbove } from './threads.ts';

const FIELDS: readonly FieldName[] = [
  'recipientId',
  'senderId',
  'type',
  'postId',
  'videoId',
  'targetType',
  'commentId',
  'replyId',
  'text',
  'read',
  'createdAt',
];

/** `notificaciones` is the older collection; only a follow from a story still writes there. */
const OLDER_FIELDS: readonly FieldName[] = ['receiverRef', 'senderRef', 'type', 'message', 'read', 'timestamp'];

/** The path of the video or post that a notice opens. */
export function pageOf(notice: Fields): string | undefined {
  const page = pageOpenedBy(notice);
  return page && `${page.collection}/${page.id}`;
}

/** The record that a notice is about: what was liked, or the new comment or video. A follow has none. */
export function subjectOf(notice: Fields): string | undefined {
  const { commentId, replyId } = notice;
  const page = pageOf(notice);
  if (isRecordId(replyId)) return `commentReplies/${replyId}`;
  if (!isRecordId(commentId)) return page;
  return page?.startsWith('publicaciones/') ? `${page}/comments/${commentId}` : `postComments/${commentId}`;
}

export const recipient: Rule<Look> = ({ viewer, fields }) =>
  uidOf(fields.recipientId ?? fields.receiverRef) === viewer.uid;

/** The caller is among the recipient's followers. */
const isFollow: Rule<Edit> = ({ viewer, after, batch }) => {
  const followed = batch.after(`users/${uidOf(after.recipientId ?? after.receiverRef)}`);
  return uidsIn(followed?.followers).includes(viewer.uid) && subjectOf(after) === undefined;
};

/** Where the likes of these records are marked. The others list their likers in `likedBy`. */
const LIKE_MARKS: ReadonlyMap<string, string> = new Map([
  ['posts', 'postLikes'],
  ['postComments', 'commentLikes'],
  ['commentReplies', 'replyLikes'],
]);

/** The caller likes such a record of the recipient's, and the notice opens the page where it lies, or none. */
function isLikeOf(...kinds: string[]): Rule<Edit> {
  return ({ viewer, after, batch }) => {
    const path = subjectOf(after);
    const liked = path && batch.after(path);
    if (!liked || !kinds.includes(kindOf(path)) || ownerOf(liked) !== after.recipientId) return false;
    const marks = LIKE_MARKS.get(kindOf(path));
    const isLiked = marks
      ? batch.after(`${marks}/${idOf(path)}_${viewer.uid}`)
      : uidsIn(liked.likedBy).includes(viewer.uid);
    const place = contentAbove(viewer, path, liked)?.path ?? path;
    return Boolean(isLiked) && (pageOf(after) ?? place) === place;
  };
}

/** The caller has commented on the recipient's video, or answered the recipient's comment there. */
const isVideoComment: Rule<Edit> = ({ viewer, after, batch }) => {
  const path = subjectOf(after);
  const comment = path && kindOf(path) === 'publicaciones/comments' && batch.after(path);
  if (!comment || ownerOf(comment) !== viewer.uid) return false;
  const answered = after.type === 'reply' ? answeredPath(path, comment) : pageOf(after);
  return answered !== undefined && ownerOf(batch.after(answered) ?? {}) === after.recipientId;
};

/**
 * The notices that the app writes for another user, each with the event that has to be stored by then. All other kinds
 * come from the backend, and so do those of comments on posts.
 */
const EVENTS = byNoticeType<Rule<Edit> | null>({
  like: isLikeOf('posts', 'publicaciones'),
  comment_like: isLikeOf('postComments', 'publicaciones/comments'),
  reply_like: isLikeOf('commentReplies'),
  comment: isVideoComment,
  reply: isVideoComment,
  follow: isFollow,
  mention: null,
  message: null,
  new_video: null,
  discovery: null,
  moderation: null,
  welcome: null,
});

/** Equal for notices that repeat each other, as all mentions do. Undefined for the other notices of the backend. */
export function eventOf(notice: Fields): string | undefined {
  const { type } = notice;
  if (type === 'follow' || type === 'mention') return type;
  const subject = subjectOf(notice);
  return subject && EVENTS.get(type) ? `${type} ${subject}` : undefined;
}

export const newNotice: Rule<Edit> = (edit) => {
  const { recipientId, senderId, type, postId, videoId, commentId, replyId, text, read } = edit.after;
  return (
    touchesOnly(edit, FIELDS) &&
    isRecordId(recipientId) &&
    [postId, videoId, commentId, replyId].every((id = null) => id === null || isRecordId(id)) &&
    senderId === edit.viewer.uid &&
    !edit.viewer.isBlockedBy(recipientId) &&
    (text ?? null) === null &&
    read === false &&
    isServerTime(edit, 'createdAt') &&
    EVENTS.get(type)?.(edit) === true
  );
};

export const newOlderNotice: Rule<Edit> = (edit) => {
  const { receiverRef, senderRef, type, read } = edit.after;
  const recipientId = uidOf(receiverRef);
  return (
    touchesOnly(edit, OLDER_FIELDS) &&
    senderRef === `/users/${edit.viewer.uid}` &&
    isRecordId(recipientId) &&
    receiverRef === `/users/${recipientId}` &&
    !edit.viewer.isBlockedBy(recipientId) &&
    type === 'follow' &&
    read === false &&
    isServerTime(edit, 'timestamp') &&
    isFollow(edit)
  );
};

export const markAsRead: Rule<Edit> = (edit) =>
  recipient(edit) && touchesOnly(edit, ['read']) && edit.after.read === true;
