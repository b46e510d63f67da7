import type { ContentRecord } from '@/records/content';
import { firstFilled } from '@/records/fields';
import { isPhotoContent, isShortContent } from '@/services/content/contentKinds';

/** A video or a post in a profile's grid. Posts carry `sourceCollection: 'posts'`. */
export type ProfileItem = ContentRecord;

/** In the order of the tab bar and of swiping. */
export const PROFILE_SECTIONS = ['grid', 'shorts', 'photos', 'saved', 'private', 'likes'] as const;

export type ProfileSection = (typeof PROFILE_SECTIONS)[number];

/** Those of a person's own publications that belong in a section. Saved and liked videos come from elsewhere. */
export function profileSectionItems(
  items: readonly ProfileItem[],
  section: ProfileSection,
  isOwner: boolean,
): ProfileItem[] {
  if (section === 'private' && !isOwner) return [];
  return items.filter((item) => sectionOf(item) === section);
}

function sectionOf(item: ProfileItem): ProfileSection {
  if (firstFilled(item, ['visibility', 'privacy']) === 'private') return 'private';
  if (isPhotoContent(item)) return 'photos';
  return isShortContent(item) ? 'shorts' : 'grid';
}
