import type { Href } from 'expo-router';
import { isRecordId } from '@/records/recordId';

/** A notice as stored, or the data of a push: any field may be missing or of another kind. */
export type NotificationData = Readonly<Record<string, unknown>>;

const TYPES: readonly unknown[] = [
  'moderation',
  'follow',
  'new_video',
  'message',
  'discovery',
  'welcome',
  'like',
  'comment',
  'reply',
  'mention',
  'comment_like',
  'reply_like',
];

/** The page a notification opens, or null: for other people's notices and for those that name nothing. */
export function notificationTarget(data: NotificationData, uid: string | null): Href | null {
  const { type, recipientId, senderId, chatId, support, postId } = data;
  if (!TYPES.includes(type) || !uid) return null;
  if (recipientId && recipientId !== uid) return null;
  if (type === 'moderation') return { pathname: '/menu/admin', params: { section: 'reports' } };
  if (type === 'follow' && isRecordId(senderId)) return { pathname: '/user/[uid]', params: { uid: senderId } };
  if (type === 'message' && isRecordId(chatId)) {
    const isSupport = support === true || (typeof support === 'string' && support !== '');
    return { pathname: '/menu/chat', params: isSupport ? { chatId, support: 'true' } : { chatId } };
  }
  const videoId = data.videoId || (data.targetType === 'video' && postId);
  if (isRecordId(videoId)) {
    return { pathname: '/video/videoDetailV2', params: { id: videoId, source: 'korvex' } };
  }
  if (isRecordId(postId)) return { pathname: '/post/[id]', params: { id: postId } };
  if (type === 'welcome' || type === 'discovery') return { pathname: '/(tabs)', params: {} };
  return null;
}

const ABOUT_COMMENTS: readonly unknown[] = ['comment', 'reply', 'mention', 'comment_like', 'reply_like'];

/** Where a pressed notification leads: to its page, and there to the comments if it is about one of them. */
export function notificationPage(data: NotificationData, uid: string | null): Href | null {
  const page = notificationTarget(data, uid);
  if (!page || typeof page === 'string' || !ABOUT_COMMENTS.includes(data.type)) return page;
  return { ...page, params: { ...page.params, comments: 'open' } } as Href;
}
