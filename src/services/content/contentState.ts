import type { ContentRecord } from '@/records/content';
import { textOf } from '@/records/fields';
import { reviewStateOf } from '@/records/reviewState';
import { isWithdrawn } from '@/records/withdrawn';
import { contentOwnerId } from '../safety/safetyFilter';

/** Whether neither its author nor the moderation has withdrawn this post or video. */
export function isAvailable(content: ContentRecord): boolean {
  return !isWithdrawn(content) && content.status !== 'deleted' && content.status !== 'inactive';
}

/** The same for opening it: its author also finds what staff have suspended, to learn of that and appeal. */
export function isOpenTo(uid: string | undefined, content: ContentRecord): boolean {
  const isOwnSuspended = reviewStateOf(content) === 'hidden' && contentOwnerId(content) === uid;
  return isAvailable(isOwnSuspended ? { ...content, moderation: null } : content);
}

/** Whether the record's `visibility` lets this user see it. Followers-only records must also pass `filterAudience`. */
export function isMeantFor(uid: string | undefined, content: ContentRecord): boolean {
  const visibility = textOf(content.visibility ?? 'public').toLowerCase();
  return contentOwnerId(content) === uid || visibility === 'public' || visibility === 'followers';
}
