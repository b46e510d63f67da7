import type { Description, RecordOf } from './description.ts';

/** A photo or clip that shows for a day, in `stories`. */
export const STORY = {
  userId: { is: 'author' },
  username: { is: 'byline' },
  avatar: { is: 'byline', older: ['photo_url'] },
  mediaUrl: { is: 'clip' },
  /** "image" or "video". */
  mediaType: { is: 'data' },
  moderation: { is: 'data' },
  visibility: { is: 'data' },
  deleted: { is: 'state' },
  hidden: { is: 'state', by: 'server', also: ['videoHidden'] },
  views: { is: 'people' },
  likes: { is: 'people' },
  replies: { is: 'counter' },
  shares: { is: 'counter' },
  createdAt: { is: 'time', by: 'server' },
  /** The review shortens it to a day after `createdAt`. */
  expiresAt: { is: 'time', by: 'server' },
} as const satisfies Description;

export type StoryRecord = RecordOf<typeof STORY>;

/** An answer to a story, which only its author reads, in `storyReplies`. */
export const STORY_REPLY = {
  storyId: { is: 'data' },
  senderId: { is: 'author' },
  receiverId: { is: 'data' },
  senderUsername: { is: 'byline', older: ['username'] },
  senderAvatar: { is: 'byline', older: ['avatar'] },
  senderVerified: { is: 'byline' },
  message: { is: 'paragraphs' },
  moderation: { is: 'data' },
  deleted: { is: 'state' },
  createdAt: { is: 'time', by: 'server' },
} as const satisfies Description;

export type StoryReplyRecord = RecordOf<typeof STORY_REPLY>;
