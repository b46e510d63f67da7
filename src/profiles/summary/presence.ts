import { millisOf } from '@/records/storedTime';
import type { UserFields } from '@/records/user';

const ONLINE = ['online', 'isOnline', 'active', 'isActive'] as const;
const LAST_SEEN = ['lastSeen', 'last_seen', 'lastActive', 'last_active', 'lastSeenAt', 'lastActiveAt'] as const;

export function isOnline(user: UserFields): boolean {
  return ONLINE.some((name) => user[name] === true);
}

/** "5m", "3h", "2d", in every language. Empty from a week on, and when it isn't known. */
export function formatLastSeenShort(user: UserFields, now: number): string {
  const seenAt = millisOf(LAST_SEEN.map((name) => user[name]).find(Boolean));
  if (seenAt === 0) return '';
  const minutes = Math.max(1, Math.floor((now - seenAt) / 60_000));
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  if (minutes < 60) return `${minutes}m`;
  if (hours < 24) return `${hours}h`;
  return days < 7 ? `${days}d` : '';
}
