import { fieldsOf } from '@/records/fields';
import { COVERS, coverOf } from '@/records/readers';

export const QUALITIES = ['720p', '360p', '1080p'] as const;
export type VideoQuality = (typeof QUALITIES)[number];
export const DEFAULT_QUALITY: VideoQuality = '720p';

/** One of the app's own videos, ready to be played. Items from the queue carry the other fields of their record too. */
export interface PlaybackItem {
  readonly id: string;
  /** The one address to play. Without it `sources` has an address for each quality. */
  readonly videoUri?: string;
  readonly sources?: Readonly<Partial<Record<VideoQuality, string>>>;
  readonly title?: string;
  /** The author's uid. */
  readonly userId?: string;
  readonly creatorName?: string;
  readonly thumbnail?: string;
  /** In seconds, as the record tells. The player shows it until it knows better. */
  readonly duration?: unknown;
  readonly playlistId?: string;
  readonly playlistName?: string;
}

/** The address to play in a quality, or else in the next best one; empty without any. */
export function playbackAddress(item: PlaybackItem | null, quality: VideoQuality): string {
  const single = item?.videoUri?.trim();
  if (single) return single;
  const addresses = [quality, ...QUALITIES].map((name) => item?.sources?.[name]?.trim());
  return addresses.find(Boolean) ?? '';
}

/** Identifies a loaded source by video id and address. */
export function sourceKey(item: PlaybackItem | null, quality: VideoQuality): string {
  const address = playbackAddress(item, quality);
  return item?.id && address ? JSON.stringify([item.id, address]) : '';
}

/** Whether two versions of an item differ in anything that the player shows or plays. */
export function differs(one: PlaybackItem, other: PlaybackItem): boolean {
  const names = ['videoUri', 'title', 'creatorName', 'thumbnail', 'playlistId', 'playlistName'] as const;
  return (
    names.some((name) => one[name] !== other[name]) ||
    QUALITIES.some((quality) => one.sources?.[quality] !== other.sources?.[quality])
  );
}

/** The picture of a video record or a playback item; empty if it has none that can be shown. */
export function getVideoThumbnail(video: unknown): string {
  return coverOf(fieldsOf(video), COVERS.player) ?? '';
}
