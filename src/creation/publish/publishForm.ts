/*
 * Holds the form's shape and the rules that decide whether it can be published. firstGap applies
 * them in a fixed order; the footer uses it to block the button and publishVideo asks it again
 * before it writes anything.
 */
import { isTooLongForShort } from '@/records/videoEdits';
import { extractHashtags } from '../hashtags';
import { getCategoryDefinition } from '../videoCategories';
import { type ChosenVideo, secondsPlayed } from './chosenVideo';

/** What the author types and chooses. */
export interface PublishDetails {
  title: string;
  description: string;
  category: string | null;
  subcategory: string | null;
  commentsEnabled: boolean;
}

export interface PublishForm extends PublishDetails {
  isShort: boolean;
  isPrivate: boolean;
  video: ChosenVideo | null;
  /** The address of a picture. */
  cover: string | null;
}

export const LONGEST_TITLE = 100;
export const LONGEST_DESCRIPTION = 2000;
const SHORTEST_TITLE = 3;

/** What keeps a form from being published. */
export type Gap = 'video' | 'title' | 'category' | 'topic' | 'length';

/** The first thing that is missing, from top to bottom. */
export function firstGap(form: PublishForm): Gap | null {
  // Must come first: the length check further down needs a video.
  if (!form.video) return 'video';
  if (isTitleTooShort(form.title)) return 'title';
  const category = getCategoryDefinition(form.category);
  if (!category) return 'category';
  // A category without subcategories needs no topic.
  if (category.subcategories.length > 0 && !form.subcategory) return 'topic';
  if (form.isShort && !fitsShort(form.video)) return 'length';
  return null;
}

export function isTitleTooShort(title: string): boolean {
  // Spaces around the title don't count: " Go " has two characters and is too short.
  return title.trim().length < SHORTEST_TITLE;
}

/**
 * A length that is unknown or zero doesn't fit. A cut from 10,000 to 70,000 ms plays 60 seconds
 * and is passed on as 60,000 ms.
 */
export function fitsShort(video: ChosenVideo): boolean {
  const seconds = secondsPlayed(video);
  return seconds !== null && seconds > 0 && !isTooLongForShort(seconds * 1000);
}

/**
 * The space keeps the title's last word apart from the description's first.
 */
export function hashtagsOf({ title, description }: PublishForm): string[] {
  return extractHashtags(`${title} ${description}`);
}
