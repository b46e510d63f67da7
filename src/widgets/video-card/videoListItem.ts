import { numberOf, textOf } from '@/records/fields';
import { ADDRESSES, COVERS, TITLES } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { isWithdrawn } from '@/records/withdrawn';
import { contentOwnerId } from '@/services/safety/safetyFilter';

/** An own video as the lists of the home screen carry it. */
export interface VideoListItem {
  id: string;
  title: string;
  description: string;
  thumbnail: string | null;
  videoPath: string | null;
  /** The address to play, once the review has let the video through. */
  compressedVideo: unknown;
  views: number;
  /** In seconds. */
  duration: number | null;
  kind: unknown;
  contentType: unknown;
  isLive: boolean;
  category: string | null;
  subcategory: string | null;
  createdAt: unknown;
  userRef: unknown;
  userId: string | null;
  userUid: string | null;
  user: unknown;
  videoHidden: unknown;
  moderation: unknown;
}

type Name = keyof VideoRecord;

/** A stored video as an item of the home screen's lists. The search has its own `formatVideo`. */
export function formatVideo(record: VideoRecord): VideoListItem {
  const { id, kind, contentType, userRef, user, createdAt, moderation, videoHidden } = record;
  const text = (...names: Name[]) => {
    const value = presentIn(record, names);
    return value === null ? null : textOf(value);
  };
  const number = (name: Name) => {
    const value = presentIn(record, [name]);
    return value === null ? null : numberOf(value);
  };
  const ownerId = contentOwnerId(record) || null;
  return {
    id,
    title: text(...TITLES.published) ?? '',
    description: text('description') ?? '',
    thumbnail: text(...COVERS.list),
    compressedVideo: record.compressedVideo ?? null,
    videoPath: text(...ADDRESSES.upload),
    views: number('views') ?? 0,
    duration: number('duration'),
    kind,
    contentType,
    isLive: record.isLive === true,
    category: text('category', 'categoria'),
    subcategory: text('subcategory', 'subCategory', 'subcategoria', 'genre', 'genero', 'game', 'juego'),
    createdAt: createdAt ?? null,
    userRef: userRef ?? null,
    userId: ownerId,
    userUid: ownerId,
    user: user ?? null,
    videoHidden: videoHidden ?? false,
    moderation,
  };
}

export function formatPage(records: readonly VideoRecord[]): VideoListItem[] {
  return records.filter((record) => !isWithdrawn(record)).map(formatVideo);
}

/** The first that is there at all: an empty text, 0 and false count. */
function presentIn(record: VideoRecord, names: readonly Name[]): unknown {
  const name = names.find((candidate) => record[candidate] !== undefined && record[candidate] !== null);
  return name === undefined ? null : record[name];
}
