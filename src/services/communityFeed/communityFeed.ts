import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { ADDRESSES, addressOf, coverOf } from '@/records/readers';
import { newestFirst } from '@/records/storedTime';
import type { VideoRecord } from '@/records/video';
import { auth } from '@/shell/backend/firebase';
import { isAvailable, isMeantFor } from '../content/contentState';
import { withDeadline } from '../data/deadline';
import { reloadLoads } from '../data/queryClient';
import { filterAudience } from '../safety/audience';
import { authorRecords, FEED_TIMED_OUT } from './authorRecords';
import { FEED_COUNT, type FeedPost, feedSize, followedBy, getAuthorPosts, getFollowingPosts } from './followingPosts';

type VideoCollection = 'publicaciones' | 'videos';

interface FeedEntry {
  /** Unique in the feed, whereas `id` is unique only within its collection. */
  feedId: string;
}

export type FeedPostItem = FeedPost & FeedEntry & { feedType: 'post'; sourceCollection: 'posts' };
export type FeedVideoItem = VideoRecord &
  FeedEntry & { feedType: 'video'; sourceCollection: VideoCollection; thumbnail: string; videoUrl: string };
export type CommunityFeedItem = FeedPostItem | FeedVideoItem;

const TIMEOUT_MS = 25_000;

/** The name of the loads that show the feed. */
export const COMMUNITY_FEED = 'community feed';

/** Quietly reads the feed again where it is shown, after the user has published a post. */
export function reloadCommunityFeed(): void {
  reloadLoads(COMMUNITY_FEED);
}

/** The newest posts and videos of the user and of the people they follow. `author` narrows it to one of them. */
export function getCommunityFeed(count = FEED_COUNT, author = ''): Promise<CommunityFeedItem[]> {
  return withDeadline(readFeed(feedSize(count || FEED_COUNT), author.trim()), TIMEOUT_MS, FEED_TIMED_OUT);
}

async function readFeed(size: number, author: string): Promise<CommunityFeedItem[]> {
  const uid = auth.currentUser?.uid;
  if (!uid) return [];
  const people = [uid, ...(await followedBy(uid))];
  if (author && !people.includes(author)) return [];

  const authors = author ? [author] : people;
  const sources = await Promise.allSettled<CommunityFeedItem[]>([
    readPosts(size, people, author),
    readVideos(COLLECTIONS.videos, authors, size, uid),
    readVideos(COLLECTIONS.olderVideos, authors, size, uid),
  ]);
  if (auth.currentUser?.uid !== uid) return [];
  return newestFirst(itemsOfSources(sources)).slice(0, size);
}

/**
 * The items of the sources that could be read; the first source is the posts.
 * Throws only when all failed, so that a failure doesn't look like an empty feed.
 */
function itemsOfSources<T>(sources: readonly PromiseSettledResult<T[]>[]): T[] {
  const failures = sources.flatMap((source, index) => {
    if (source.status === 'fulfilled') return [];
    logFailure(index === 0 ? 'COMMUNITY POSTS' : 'COMMUNITY VIDEOS', source.reason);
    return [source.reason];
  });
  if (failures.length === sources.length) throw failures[0];
  return sources.flatMap((source) => (source.status === 'fulfilled' ? source.value : []));
}

async function readPosts(size: number, people: readonly string[], author: string): Promise<FeedPostItem[]> {
  const posts = await (author ? getAuthorPosts(author, size) : getFollowingPosts(size, people));
  return posts.map((post) => ({
    ...post,
    feedId: `posts:${post.id}`,
    feedType: 'post',
    sourceCollection: 'posts',
  }));
}

async function readVideos(
  name: VideoCollection,
  authors: readonly string[],
  count: number,
  uid: string,
): Promise<FeedVideoItem[]> {
  const videos = await authorRecords(name, authors, {
    count,
    keep: (page) =>
      page.filter((video) => isAvailable(video) && isMeantFor(uid, video) && addressOf(video, ADDRESSES.feed) !== ''),
  });
  return (await filterAudience(videos)).map((video) => ({
    ...video,
    feedId: `${name}:${video.id}`,
    feedType: 'video',
    sourceCollection: name,
    thumbnail: coverOf(video) ?? '',
    videoUrl: addressOf(video, ADDRESSES.feed),
  }));
}
