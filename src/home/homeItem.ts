import { firstFilled, firstPresent } from '@/records/fields';
import type { ExternalContentItem } from '@/services/contentApi';
import type { ContentItem } from '@/services/contentItem';
import { firstDisplayImage } from '@/services/media/displayImage';
import type { VideoListItem } from './feed/videoListItem';
import type { MusicItem } from './musicCatalogue';

/** Whatever the home feed mixes. */
export type HomeItem = VideoListItem | MusicItem | ExternalContentItem;

/** What cards and their menus read of an item: one of the home feed, or a stored video. */
export interface CardItem extends ContentItem {
  uid?: unknown;
  text?: unknown;
  videoTitle?: unknown;
  name?: unknown;
  artist?: unknown;
  sourceLabel?: unknown;
  thumbnail?: unknown;
  videoThumbnail?: unknown;
  thumbnailUrl?: unknown;
  thumbnail_url?: unknown;
  imageUrl?: unknown;
  cover?: unknown;
}

const PROVIDER_NAMES: Readonly<Record<string, string>> = {
  youtube: 'YouTube',
  dailymotion: 'Dailymotion',
  twitch: 'Twitch',
  peertube: 'PeerTube',
  'apple-music': 'Apple Music',
};

export function homeItemId({ id, videoId, uid }: CardItem): string {
  return firstPresent(id, videoId, uid);
}

export function homeTitle({ title, text, videoTitle, name }: CardItem): string {
  return firstFilled({ title, text, videoTitle, name }, ['title', 'text', 'videoTitle', 'name']);
}

export function homeThumbnail(item: CardItem): string | undefined {
  const { thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, imageUrl, cover } = item;
  return firstDisplayImage(thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, imageUrl, cover);
}

export function homeSourceLabel({ id, source, sourceLabel }: CardItem): string {
  const provider = String(source || String(id ?? '').split(':', 1)[0]);
  return firstPresent(sourceLabel) || (PROVIDER_NAMES[provider] ?? 'Korvex');
}

/** "0:59", "62:05", and with hours "1:02:05". Empty when it is unknown. */
export function homeDuration(duration: unknown, withHours = true): string {
  const seconds = Math.floor(Number(duration));
  if (!Number.isFinite(seconds) || Number(duration) <= 0) return '';
  const hours = withHours ? Math.floor(seconds / 3600) : 0;
  const parts = [...(hours > 0 ? [hours] : []), Math.floor(seconds / 60) - hours * 60, seconds % 60];
  return parts.map((part, index) => (index > 0 ? String(part).padStart(2, '0') : part)).join(':');
}

/** "999", "1.5K", "2M". */
export function formatViews(count: unknown): string {
  const views = Number(count) || 0;
  const short = (size: number) => (views / size).toFixed(1).replace('.0', '');
  if (views >= 1_000_000) return `${short(1_000_000)}M`;
  return views >= 1000 ? `${short(1000)}K` : String(views);
}
