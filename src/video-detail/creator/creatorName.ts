import { firstPresent, isFields } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';

/** The name that the player shows for a video's author. */
export function creatorNameOf(video: StoredRecord | null): string {
  const { display_name, displayName, username, authorName, creatorName } = video ?? ({} as Partial<StoredRecord>);
  const user = isFields(video?.user) ? video.user : {};
  const copied = [user.display_name, user.displayName, user.username];
  return firstPresent(...copied, display_name, displayName, username, authorName, creatorName) || 'Korvex';
}
