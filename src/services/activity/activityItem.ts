import type { NoticeType } from '@/records/notices';
import type { NotificationRecord, OlderNotificationRecord } from '@/records/notification';
import { uidOf } from '@/records/uids';

/** A notification for the user. Which fields it has depends on who wrote it. */
export type ActivityItem = NotificationRecord;

/** Notifications are stored in two collections. In lists, ids from the older one get this prefix. */
export const OLDER_PREFIX = 'legacy_';

const TYPES: ReadonlyMap<unknown, NoticeType> = new Map([
  ['comentario', 'comment'],
  ['seguidor', 'follow'],
]);

export function olderActivityItem(notice: OlderNotificationRecord, recipientId: string): ActivityItem {
  const { senderRef, type, postId, read, timestamp, createdAt, text } = notice;
  return {
    id: OLDER_PREFIX + notice.id,
    recipientId,
    senderId: uidOf(senderRef),
    type: TYPES.get(type) ?? type,
    postId,
    videoId: postId,
    targetType: 'video',
    read: read === true,
    createdAt: timestamp ?? createdAt,
    text: text ?? null,
  };
}

export function unreadCount(items: readonly ActivityItem[]): number {
  return items.filter(({ read }) => read === false).length;
}

/** The text of the unread badge; empty for none. */
export function unreadBadge(unread: number): string {
  if (unread > 99) return '99+';
  return unread > 0 ? String(unread) : '';
}
