import { isFields } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { contentOwnerId } from '../safety/safetyFilter';

/** Whether neither its author nor the moderation has withdrawn this post or video. */
export function isAvailable({ deleted, hidden, videoHidden, status, moderation }: StoredRecord): boolean {
  if (deleted === true || hidden === true || videoHidden === true) return false;
  return status !== 'deleted' && status !== 'inactive' && !(isFields(moderation) && moderation.status === 'hidden');
}

/** Whether this person may see it by its own word. What is for followers has to pass the audience test too. */
export function isMeantFor(uid: string | undefined, content: StoredRecord): boolean {
  const visibility = String(content.visibility ?? 'public').toLowerCase();
  return contentOwnerId(content) === uid || visibility === 'public' || visibility === 'followers';
}
