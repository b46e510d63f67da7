import { limit } from 'firebase/firestore';
import { errorCode } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { countOf, type Fields, firstPresent, firstPresentIn, isFields } from '@/records/fields';
import { ADDRESSES, addressOf, COVERS, coverOf, TITLES } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { orderBy } from '@/services/data/records';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { readVisible } from '../readVisible';

/** An own video in the grid. It tells no kind, so shorts are listed and opened as any other video. */
export interface DiscoverVideoItem {
  id: string;
  title: string;
  description: string;
  thumbnail: string | undefined;
  videoPath: string;
  /** The address to play, once the review has let the video through. */
  compressedVideo: unknown;
  views: number;
  /** In seconds; 0 when it isn't known. */
  duration: number;
  category: string;
  subcategory: string;
  userId: string;
  /** The copy of the author that some records carry. */
  user: Fields | null;
  createdAt: unknown;
}

const MOST_VIDEOS = 60;

/** The newest videos. Where the backend refuses that order, any videos are better than none. */
export async function getDiscoverVideos(): Promise<DiscoverVideoItem[]> {
  const newest = readVisible(COLLECTIONS.videos, orderBy('createdAt', 'desc'), limit(MOST_VIDEOS));
  const records = await newest.catch((error: unknown) => {
    console.warn('DISCOVER QUERY FALLBACK:', errorCode(error));
    return readVisible(COLLECTIONS.videos, limit(MOST_VIDEOS));
  });
  return records.map(discoverItemOf);
}

function discoverItemOf(record: VideoRecord): DiscoverVideoItem {
  return {
    id: record.id,
    title: firstPresentIn(record, TITLES.published),
    description: firstPresent(record.description),
    thumbnail: coverOf(record, COVERS.discover),
    videoPath: addressOf(record, ADDRESSES.upload),
    compressedVideo: record.compressedVideo,
    views: countOf(record.views ?? record.viewCount),
    duration: countOf(record.duration),
    category: firstPresent(record.category, record.categoria),
    subcategory: firstPresent(record.subcategory, record.subCategory, record.subcategoria),
    userId: contentOwnerId(record),
    user: isFields(record.user) ? record.user : null,
    createdAt: record.createdAt,
  };
}
