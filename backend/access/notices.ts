import { uidOf } from '../../src/records/uids.ts';
import type { FieldName } from '../serverRecords.ts';
import { type Edit, isServerTime, type Look, type Rule, touchesOnly } from './rule.ts';

/** The notices that the app writes for another user. All other kinds come from the backend. */
const KINDS = ['like', 'comment', 'reply', 'follow', 'comment_like', 'reply_like'];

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

export const recipient: Rule<Look> = ({ viewer, fields }) =>
  uidOf(fields.recipientId ?? fields.receiverRef) === viewer.uid;

export const newNotice: Rule<Edit> = (edit) => {
  const { recipientId, senderId, type, text, read } = edit.after;
  return (
    touchesOnly(edit, FIELDS) &&
    senderId === edit.viewer.uid &&
    !edit.viewer.isBlockedBy(uidOf(recipientId)) &&
    KINDS.some((kind) => kind === type) &&
    (text ?? null) === null &&
    read === false &&
    isServerTime(edit, 'createdAt')
  );
};

export const newOlderNotice: Rule<Edit> = (edit) => {
  const { receiverRef, senderRef, type, read } = edit.after;
  return (
    touchesOnly(edit, OLDER_FIELDS) &&
    uidOf(senderRef) === edit.viewer.uid &&
    !edit.viewer.isBlockedBy(uidOf(receiverRef)) &&
    type === 'follow' &&
    read === false &&
    isServerTime(edit, 'timestamp')
  );
};

export const markAsRead: Rule<Edit> = (edit) =>
  recipient(edit) && touchesOnly(edit, ['read']) && edit.after.read === true;
