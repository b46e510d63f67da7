import type { Href } from 'expo-router';
import { byNoticeType, pageOpenedBy } from '@/records/notices';
import { isRecordId } from '@/records/recordId';

/** A notice as stored, or the data of a push: any field may be missing or of another kind. */
export type NotificationData = Readonly<Record<string, unknown>>;

/** Whether the notice is about a comment. Then its page opens with the comments. */
const ABOUT_COMMENTS = byNoticeType({
  like: false,
  comment_like: true,
  reply_like: true,
  comment: true,
  reply: true,
  mention: true,
  follow: false,
  message: false,
  new_video: false,
  discovery: false,
  moderation: false,
  welcome: false,
});

/** The page a notification opens, or null: for other people's notices and for those that name nothing. */
export function notificationTarget(data: NotificationData, uid: string | null): Href | null {
  const { type, recipientId, senderId, chatId, support } = data;
  if (!ABOUT_COMMENTS.has(type) || !uid) return null;
  if (recipientId && recipientId !== uid) return null;
  if (type === 'moderation') return { pathname: '/menu/admin', params: { section: 'reports' } };
  if (type === 'follow' && isRecordId(senderId)) return { pathname: '/user/[uid]', params: { uid: senderId } };
  if (type === 'message' && isRecordId(chatId)) {
    const isSupport = support === true || (typeof support === 'string' && support !== '');
    return { pathname: '/menu/chat', params: isSupport ? { chatId, support: 'true' } : { chatId } };
  }
  const page = pageOpenedBy(data);
  if (page?.collection === 'posts') return { pathname: '/post/[id]', params: { id: page.id } };
  if (page) return { pathname: '/video/videoDetailV2', params: { id: page.id, source: 'korvex' } };
  if (type === 'welcome' || type === 'discovery') return { pathname: '/(tabs)', params: {} };
  return null;
}

/** Where a pressed notification leads: to its page, and there to the comments if it is about one of them. */
export function notificationPage(data: NotificationData, uid: string | null): Href | null {
  const page = notificationTarget(data, uid);
  if (!page || typeof page === 'string' || !ABOUT_COMMENTS.get(data.type)) return page;
  return { ...page, params: { ...page.params, comments: 'open' } } as Href;
}
