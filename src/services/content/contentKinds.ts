import { listOf, textOf } from '@/records/fields';
import type { ContentItem } from './contentItem';

type Item = ContentItem | null | undefined;

const PROVIDERS = ['dailymotion', 'twitch', 'peertube', 'youtube'];

/** Only the id tells, since anybody can store other fields: ids of stored records have no colon. */
function comesFrom(item: Item, provider: string): boolean {
  return textOf(item?.id).startsWith(`${provider}:`);
}

/** Whether the item comes from an external provider. */
export function isExternalContent(item: Item): boolean {
  return PROVIDERS.some((provider) => comesFrom(item, provider));
}

export function isYouTubeContent(item: Item): boolean {
  return comesFrom(item, 'youtube');
}

export function hasYouTubeContent(items: readonly Item[]): boolean {
  return items.some(isYouTubeContent);
}

/** Whether the item was published in Korvex. */
export function isKorvexContent(item: Item): boolean {
  if (!item) return false;
  return !/^(youtube|dailymotion|twitch|peertube|apple):/.test(textOf(item.id)) && homeMediaType(item) !== 'music';
}

/** The app's ads are never shown while a YouTube video is open. */
export function canShowOwnAds(
  requested: boolean,
  allowed: boolean,
  player?: { item?: ContentItem | null; mode: string } | null,
): boolean {
  return requested && allowed && !(isYouTubeContent(player?.item) && player?.mode !== 'closed');
}

export function isPhotoContent(item: Item): boolean {
  if (item?.shortFormat === 'photos' || item?.contentType === 'photo') return true;
  return item?.type === 'image' && listOf(item.images).length > 0;
}

export function isShortContent(item: Item): boolean {
  return !isPhotoContent(item) && !item?.isLive && hasShortKind(item);
}

function hasShortKind(item: Item): boolean {
  return item?.kind === 'short' || item?.contentType === 'short';
}

/** "music" only for songs of the outside catalogue. */
export function homeMediaType(item: ContentItem): 'video' | 'music' {
  return item.type === 'music' && item.source === 'apple-music' ? 'music' : 'video';
}

export function homeMediaParams(item: ContentItem) {
  const mediaType = homeMediaType(item);
  return { id: textOf(item.id), mediaType, source: mediaType === 'music' ? 'apple-music' : 'korvex' } as const;
}

/** Where a tap on the item leads. */
export function homeMediaRoute(item: ContentItem) {
  const params = { id: textOf(item.id) };
  const isPeerTubeShort = comesFrom(item, 'peertube') && item.contentType === 'short';
  if (isExternalContent(item) && !isPeerTubeShort) return { pathname: '/content/watch', params } as const;
  if (hasShortKind(item)) return { pathname: '/shorts/[id]', params } as const;
  return { pathname: '/video/videoDetailV2', params: homeMediaParams(item) } as const;
}
