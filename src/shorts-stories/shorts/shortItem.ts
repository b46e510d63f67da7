import { roomyCompactCount } from '@/i18n/numbers';
import { firstPicture } from '@/records/displayImage';
import { numberOf } from '@/records/fields';
import { ADDRESSES } from '@/records/readers';
import { isRestricted, reviewStateOf } from '@/records/reviewState';
import type { VideoRecord } from '@/records/video';
import type { ExternalContentItem } from '@/services/external/contentApi';

export type ShortFeedItem = VideoRecord | ExternalContentItem;

/** Judged by the id: a stored record can claim any `source`, but its id can't hold a colon. */
export function isPeerTubeShort(item: ShortFeedItem): item is ExternalContentItem {
  return item.id.startsWith('peertube:');
}

/** What the feed gives each of its pages. */
export interface ShortPageProps<Item = ShortFeedItem> {
  item: Item;
  /** The page that may play. */
  active: boolean;
  /** The active page or a neighbour of it: these three hold their video ready. */
  near: boolean;
  muted: boolean;
  /** The room to leave free below. */
  bottom: number;
  onComments: (id: string) => void;
  /** The user has changed the record: the feed keeps it for when the page is drawn again. */
  onChanged: (record: VideoRecord) => void;
}

/** Undefined until the first approval, and after staff have taken the short down. */
export function shortPlaybackUri(record: VideoRecord): string | undefined {
  return isRestricted(reviewStateOf(record)) ? undefined : firstPicture(record, ADDRESSES.page);
}

/** The part of the media that the author has kept, in milliseconds. */
export function shortBounds({ trimStart, trimEnd }: VideoRecord, mediaLength: number) {
  const start = Math.max(0, Math.min(numberOf(trimStart), mediaLength));
  const end = numberOf(trimEnd) > start ? Math.min(numberOf(trimEnd), mediaLength) : mediaLength;
  return { start, end, duration: Math.max(0, end - start) };
}

/** Known items keep their place and take the fresh copy; new ones are appended. */
export function mergeShorts<T extends { id: string }>(current: readonly T[], incoming: readonly T[]): T[] {
  return [...new Map([...current, ...incoming].map((item) => [item.id, item])).values()];
}

/** A counter, or the length of a list, in its short form. */
export function shortsCount(value: unknown): string {
  return roomyCompactCount(Array.isArray(value) ? value.length : value);
}
