/*
 * Queries the videos by view count, highest first, and asks for no more than 30 of them.
 */
import { limit } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { VideoRecord } from '@/records/video';
import { orderBy } from '@/services/data/records';
import { readVisible } from '../readVisible';

const MOST_VIDEOS = 30;

export function getTrendingVideos(): Promise<VideoRecord[]> {
  return readVisible(COLLECTIONS.videos, orderBy('views', 'desc'), limit(MOST_VIDEOS));
}
