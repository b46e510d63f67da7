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
  readonly creatorName?: string;
  readonly thumbnail?: string;
  readonly playlistId?: string;
  readonly playlistName?: string;
  /** The player itself moved here; the screen that follows the player clears it. */
  readonly queueAdvanced?: boolean;
  /** Where the chain of such moves began. */
  readonly queueFromId?: string | null;
}

/** The address to play in a quality, or else in the next best one; empty without any. */
export function playbackAddress(item: PlaybackItem | null, quality: VideoQuality): string {
  const single = item?.videoUri?.trim();
  if (single) return single;
  const addresses = [quality, ...QUALITIES].map((name) => item?.sources?.[name]?.trim());
  return addresses.find(Boolean) ?? '';
}

/** Names a load: the same video at another address is another source. */
export function sourceKey(item: PlaybackItem | null, quality: VideoQuality): string {
  const address = playbackAddress(item, quality);
  return item?.id && address ? JSON.stringify([item.id, address]) : '';
}
