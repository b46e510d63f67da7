import type { StoredRecord } from '@/records/storedRecord';
import { uidOf } from '../people/userRecord';

/** Something that happened to the signed-in person. Its record holds what its writer knew of it. */
export type ActivityItem = StoredRecord;

/** Notices lie in two collections. In lists, the ids of the older one begin with this. */
export const OLDER_PREFIX = 'legacy_';

const TYPES: Readonly<Record<string, string>> = { comentario: 'comment', seguidor: 'follow' };

export function olderActivityItem(notice: StoredRecord, recipientId: string): ActivityItem {
  const { senderRef, type, postId, read, timestamp, createdAt, text } = notice;
  return {
    id: OLDER_PREFIX + notice.id,
    recipientId,
    senderId: uidOf(senderRef),
    type: TYPES[String(type)] ?? type,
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

/** What the badge on a bell says. */
export function unreadBadge(unread: number): string {
  if (unread > 99) return '99+';
  return unread > 0 ? String(unread) : '';
}
