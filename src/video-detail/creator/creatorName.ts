import { firstPresent, isFields } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';

/** The author's name as the video carries it; newer videos don't. */
export function creatorNameOf({ user: copy, ...video }: StoredRecord): string {
  const { display_name, displayName, username, authorName, creatorName } = video;
  const user = isFields(copy) ? copy : {};
  const copied = [user.display_name, user.displayName, user.username];
  return firstPresent(...copied, display_name, displayName, username, authorName, creatorName);
}
