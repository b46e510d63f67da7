/*
 * Reads from an item what a card needs, whichever kind of record it came from. `homeItemId`
 * settles which field identifies the item, and `videoPage` builds the address on that answer.
 */
import { clockText } from '@/i18n/numbers';
import { firstPresent, numberOf, textOf } from '@/records/fields';
import { coverOf, titleOf } from '@/records/readers';
import type { ContentItem } from '@/services/content/contentItem';
import { homeMediaRoute, isKorvexContent } from '@/services/content/contentKinds';
import type { ExternalContentItem } from '@/services/external/contentApi';
import type { MusicItem } from '@/services/external/musicCatalogue';
import type { VideoListItem } from './videoListItem';

/** Any item of the home feed. */
export type HomeItem = VideoListItem | MusicItem | ExternalContentItem;

const PROVIDER_NAMES: ReadonlyMap<string, string> = new Map([
  ['youtube', 'YouTube'],
  ['dailymotion', 'Dailymotion'],
  ['twitch', 'Twitch'],
  ['peertube', 'PeerTube'],
  ['apple-music', 'Apple Music'],
]);

/**
 * The order matters: `videoId` and `uid` count only when the fields before them hold nothing.
 */
export function homeItemId({ id, videoId, uid }: ContentItem): string {
  return firstPresent(id, videoId, uid);
}

/** The address of the item's page. */
export function videoPage(item: ContentItem) {
  const id = homeItemId(item);
  // The id found is written back into the copy, since the item may carry it under `videoId` or
  // `uid` alone.
  return id ? homeMediaRoute({ ...item, id }) : undefined;
}

export function homeTitle(item: ContentItem): string {
  return titleOf(item);
}

export function homeThumbnail(item: ContentItem): string | undefined {
  return coverOf(item);
}

/** "1:05", "1:02:05". Empty when the length is unknown, which records also store as 0. */
export function homeDuration(seconds: unknown): string {
  const length = numberOf(seconds);
  return length > 0 ? clockText(length) : '';
}

/** "Korvex", or where an outside item comes from. */
export function homeSourceLabel(item: ContentItem): string {
  if (isKorvexContent(item)) return 'Korvex';
  // Without a `source`, the part of the id before the first colon names the provider: "twitch:1"
  // gives "twitch", which the map turns into "Twitch".
  const provider = textOf(item.source) || textOf(item.id).replace(/:.*/, '');
  return firstPresent(item.sourceLabel) || PROVIDER_NAMES.get(provider) || 'Korvex';
}
