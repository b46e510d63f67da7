import { fieldsOf, firstPresent } from '@/records/fields';
import { usePerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import type { PlaybackItem } from '../playbackItem';

/** The author's name as the item carries it, else from their own record: most items of a queue only name their uid. */
export function useCreatorName(item: PlaybackItem | null): string {
  const carried = getCreatorName(item);
  const author = usePerson(item && !carried ? contentOwnerId(item) : '');
  return carried || (author?.name ?? '');
}

function getCreatorName(item: PlaybackItem | null): string {
  const { creatorName, display_name, displayName, username, authorName, ...nested } = fieldsOf(item);
  const user = fieldsOf(nested.user);
  const author = fieldsOf(nested.author);
  const own = [creatorName, display_name, displayName, username, authorName];
  const copied = [user.display_name, user.displayName, user.username, author.display_name, author.displayName];
  return firstPresent(
    ...own,
    ...copied,
    fieldsOf(nested.userData).display_name,
    fieldsOf(nested.authorData).display_name,
  );
}
