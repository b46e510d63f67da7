import { limit, orderBy } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import type { StoredRecord } from '@/records/storedRecord';
import { readVisible } from '../readVisible';

const MOST_VIDEOS = 30;

export function getTrendingVideos(): Promise<StoredRecord[]> {
  return readVisible(COLLECTIONS.videos, orderBy('views', 'desc'), limit(MOST_VIDEOS));
}
