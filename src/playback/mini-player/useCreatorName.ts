import { fieldsOf, firstPresent } from '@/records/fields';
import { shownName } from '@/records/names';
import { withDeadline } from '@/services/data/deadline';
import { readPerson, usePerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import type { PlaybackItem } from '../playbackItem';

const LONGEST_READ = 1000;

/** The author's name as the item carries it, else from their own record: most items only name their uid. */
export function useCreatorName(item: PlaybackItem | null): string {
  const carried = getCreatorName(item);
  const author = usePerson(item && !carried ? contentOwnerId(item) : '');
  return carried || (author?.name ?? '');
}

/** The same for a player that is about to load the item. Empty when the name takes too long. */
export async function readCreatorName(item: PlaybackItem): Promise<string> {
  const carried = getCreatorName(item);
  if (carried) return carried;
  const author = readPerson(contentOwnerId(item));
  return (await withDeadline(author, LONGEST_READ, 'author-read-timeout').catch(() => null))?.name ?? '';
}

function getCreatorName(item: PlaybackItem | null): string {
  const { creatorName, display_name, displayName, username, authorName, ...nested } = fieldsOf(item);
  const user = fieldsOf(nested.user);
  const author = fieldsOf(nested.author);
  const own = [creatorName, display_name, displayName, username, authorName];
  const copied = [user.display_name, user.displayName, user.username, author.display_name, author.displayName];
  const others = [nested.userData, nested.authorData].map((person) => fieldsOf(person).display_name);
  return shownName(firstPresent(...own, ...copied, ...others));
}
