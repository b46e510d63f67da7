import type { NotificationFields } from './notification.ts';
import { isRecordId } from './recordId.ts';

/** Every kind of notice. What a kind says, shows and opens stands where that is needed, in tables by `byNoticeType`. */
export type NoticeType =
  | 'like'
  | 'comment_like'
  | 'reply_like'
  | 'comment'
  | 'reply'
  | 'mention'
  | 'follow'
  | 'message'
  | 'new_video'
  | 'discovery'
  | 'moderation'
  | 'welcome';

/** A table to look up the stored `type`, which may be anything. One that lacks a kind doesn't compile. */
export function byNoticeType<Entry>(entries: Readonly<Record<NoticeType, Entry>>): ReadonlyMap<unknown, Entry> {
  return new Map(Object.entries(entries));
}

/** A video or post. */
export interface NoticePage {
  readonly collection: 'publicaciones' | 'posts';
  readonly id: string;
}

/** What a notice opens, unless its kind says otherwise. Only ids count, so `postId` stands in for a bad `videoId`. */
export function pageOpenedBy({ videoId, postId, targetType }: NotificationFields): NoticePage | undefined {
  const video = videoId || (targetType === 'video' && postId);
  if (isRecordId(video)) return { collection: 'publicaciones', id: video };
  return isRecordId(postId) ? { collection: 'posts', id: postId } : undefined;
}
