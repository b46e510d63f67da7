import { CHAT, CHAT_MESSAGE, SUPPORT_CHAT, SUPPORT_MESSAGE } from './chats.ts';
import { POST_COMMENT, VIDEO_COMMENT } from './comments.ts';
import type { Description, FieldsOf, WrittenOf } from './description.ts';
import { MODERATION_CASE, PROFILE_MEDIA_REQUEST } from './moderationCase.ts';
import { NOTIFICATION, OLDER_NOTIFICATION } from './notification.ts';
import { PLAYLIST } from './playlist.ts';
import { MARK, POST } from './post.ts';
import { STORY, STORY_REPLY } from './story.ts';
import { FOLLOW, PERSONAL, SAFETY_LISTS, SAVED_VIDEO, USER } from './user.ts';
import { VIDEO } from './video.ts';

/**
 * What each collection holds. "users/private" lies below a record of `users`.
 *
 * The app imports only types from here: the lists themselves are for the backend, and not worth their size in the app.
 */
export const KINDS = {
  users: USER,
  /** The record `profile`. The server keeps `notifications` beside it. */
  'users/private': PERSONAL,
  'users/savedVideos': SAVED_VIDEO,
  'users/safetyPreferences': SAFETY_LISTS,
  'users/videoPreferences': SAFETY_LISTS,
  follows: FOLLOW,

  publicaciones: VIDEO,
  videos: VIDEO,
  'publicaciones/comments': VIDEO_COMMENT,
  playlists: PLAYLIST,

  posts: POST,
  postLikes: MARK,
  postSaves: MARK,
  postNotInterested: MARK,
  hiddenPosts: MARK,
  postComments: POST_COMMENT,
  commentReplies: POST_COMMENT,
  commentLikes: MARK,
  replyLikes: MARK,

  stories: STORY,
  storyReplies: STORY_REPLY,

  notifications: NOTIFICATION,
  notificaciones: OLDER_NOTIFICATION,
  chats: CHAT,
  'chats/messages': CHAT_MESSAGE,
  chatsupport: SUPPORT_CHAT,
  'chatsupport/messages': SUPPORT_MESSAGE,

  moderationQueue: MODERATION_CASE,
  profileMediaRequests: PROFILE_MEDIA_REQUEST,
} as const satisfies Record<string, Description>;

type Kinds = typeof KINDS;
export type Collection = keyof Kinds;

/** The fields of a collection's records. */
export type FieldsIn<Name extends Collection> = FieldsOf<Kinds[Name]>;
export type WrittenIn<Name extends Collection> = WrittenOf<Kinds[Name]>;
export type RecordIn<Name extends Collection> = { readonly id: string } & FieldsIn<Name>;

type NamesIn<Name extends Collection> = Name extends Collection ? keyof FieldsIn<Name> : never;
/** Every field name of every kind. */
export type FieldName = NamesIn<Collection>;
