import { getCommunityFeed } from '@/services/communityFeed/communityFeed';
import { type LoadedList, useListLoad } from '@/services/data/usePagedLoad';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';
import { readPerson } from '@/services/people/people';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { type FeedEntry, feedEntry } from './feedEntry';

export function useCommunityFeed(): LoadedList<FeedEntry> {
  const feed = useListLoad(['community feed'], readEntries, { log: 'GET COMMUNITY FEED' });
  useRefreshOnReturn(feed.refresh);
  return feed;
}

async function readEntries(): Promise<FeedEntry[]> {
  const items = await getCommunityFeed();
  return Promise.all(items.map(async (item) => feedEntry(item, await readPerson(contentOwnerId(item)))));
}
