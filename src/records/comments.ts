import { AUTHOR } from './author.ts';
import type { Description, FieldsOf, RecordOf } from './description.ts';

/** A comment on a post, in `postComments`, or a reply to one, in `commentReplies`. */
export const POST_COMMENT = {
  userRef: AUTHOR.userRef,
  text: { is: 'paragraphs' },
  /** The post, or for a reply the comment that it stands under. */
  postRef: { is: 'data' },
  commentRef: { is: 'data' },
  /** The reply that this one answers, and its author's name. */
  replyToRef: { is: 'data' },
  replyToUsername: { is: 'line' },
  moderation: { is: 'data' },
  deleted: { is: 'state' },
  likes: { is: 'counter' },
  replies: { is: 'counter' },
  createdAt: { is: 'time', by: 'server' },
  updatedAt: { is: 'time' },
  edited: { is: 'data' },
} as const satisfies Description;

export type PostCommentFields = FieldsOf<typeof POST_COMMENT>;
export type PostCommentRecord = RecordOf<typeof POST_COMMENT>;

/** A comment below a video, in its `comments`. Replies lie beside the comments that they answer. */
export const VIDEO_COMMENT = {
  userId: { is: 'author' },
  userName: { is: 'byline' },
  userAvatar: { is: 'byline' },
  text: { is: 'paragraphs' },
  image: { is: 'picture' },
  /** "image" or "gif". */
  imageType: { is: 'data' },
  premiumEmojiId: { is: 'data' },
  /** The comment that it answers, the one at the top of the thread, and the answered author's name. */
  parentId: { is: 'data' },
  rootId: { is: 'data' },
  replyToName: { is: 'line' },
  moderation: { is: 'data' },
  deleted: { is: 'state' },
  likedBy: { is: 'people' },
  likesCount: { is: 'counter' },
  createdAt: { is: 'time', by: 'server' },
  editedAt: { is: 'time' },
} as const satisfies Description;

export type VideoCommentRecord = RecordOf<typeof VIDEO_COMMENT>;
