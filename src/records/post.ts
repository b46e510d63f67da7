import { AUTHOR } from './author.ts';
import type { Description, FieldsOf, RecordOf } from './description.ts';

/** A post of the community, in `posts`. A photo short is one too, with `shortFormat` "photos". */
export const POST = {
  ...AUTHOR,
  /** The same as `userRef`, as a text. */
  userId: { is: 'author' },

  text: { is: 'paragraphs' },
  /** Only photo shorts have these four. The post's `text` then holds title and description. */
  title: { is: 'line' },
  description: { is: 'paragraphs' },
  category: { is: 'line', also: ['categoria'] },
  subcategory: { is: 'line' },
  location: { is: 'line' },
  hashtags: { is: 'words' },
  mentions: { is: 'words', reviewed: false },
  /** `question`, and `options` with a `text` each. */
  poll: { is: 'poll' },

  /** Addresses, or maps with the address as `uri`. */
  images: { is: 'picture', older: ['image'] },
  thumbnail: { is: 'picture', also: ['videoThumbnail'] },
  video: { is: 'clip' },
  /** The sound of a photo short. */
  mediaUrl: { is: 'clip' },
  duration: { is: 'data' },

  /** `status` is "pending", "approved", "hidden", "rejected" or "flagged". Authors write only "pending". */
  moderation: { is: 'data' },
  deleted: { is: 'state' },
  hidden: { is: 'state', by: 'server', also: ['videoHidden'] },
  /** "active", or "deleted" with `deleted`. */
  status: { is: 'data' },
  /** "public", "followers" or "private". */
  visibility: { is: 'data', older: ['audience', 'privacy'] },

  /** "image", "video" or "poll". */
  type: { is: 'data' },
  /** "photo", of a photo short. */
  contentType: { is: 'data', older: ['kind'] },
  shortFormat: { is: 'data' },
  isLive: { is: 'data' },
  sourceCollection: { is: 'data' },
  allowComments: { is: 'data', also: ['commentsEnabled'] },
  allowLikes: { is: 'data' },
  allowShare: { is: 'data' },
  pinned: { is: 'data' },

  views: { is: 'counter' },
  likes: { is: 'counter' },
  comments: { is: 'counter' },
  saved: { is: 'counter' },
  share: { is: 'counter', also: ['shares'] },

  createdAt: { is: 'time', by: 'server' },
  updatedAt: { is: 'time' },
  edited: { is: 'data' },
  editedAt: { is: 'time' },

  searchText: { is: 'data' },
  searchLocation: { is: 'data' },
  searchUser: { is: 'data' },
  searchUsername: { is: 'data' },
  searchKeywords: { is: 'data' },
} as const satisfies Description;

export type PostFields = FieldsOf<typeof POST>;
export type PostRecord = RecordOf<typeof POST>;

/**
 * What one user did to a post, under the id `{post}_{uid}`: `postLikes`, `postSaves`, `postNotInterested`, `hiddenPosts`.
 * Likes of comments and replies have the same form, in `commentLikes` and `replyLikes`.
 */
export const MARK = {
  userRef: { is: 'author' },
  postRef: { is: 'data', also: ['commentRef', 'replyRef'] },
  createdAt: { is: 'time' },
} as const satisfies Description;
