import { firstFilled } from '@/records/fields';
import type { CommunityFeedItem } from '@/services/communityFeed/communityFeed';
import { firstDisplayImage } from '@/services/media/displayImage';
import type { PostAuthor } from '@/services/posts/post';
import { contentOwnerId } from '@/services/safety/safetyFilter';

/** What the card of a post or a video shows. */
export interface FeedEntry {
  feedId: string;
  id: string;
  ownerId: string;
  author?: PostAuthor;
  text: string;
  picture?: string;
  createdAt: unknown;
  /** The collection of a video. Missing: this is a post. */
  videoIn?: string;
}

export function feedEntry(item: CommunityFeedItem, videoAuthors: ReadonlyMap<string, PostAuthor>): FeedEntry {
  const { feedId, id, createdAt } = item;
  const ownerId = contentOwnerId(item);
  const common = { feedId, id, ownerId, createdAt };
  if (item.feedType === 'video') {
    return {
      ...common,
      author: videoAuthors.get(ownerId),
      text: firstFilled(item, ['title', 'text', 'videoTitle', 'name']),
      picture: firstDisplayImage(item.thumbnail),
      videoIn: item.sourceCollection,
    };
  }
  const images = Array.isArray(item.images) ? item.images : [];
  return {
    ...common,
    author: item.user,
    text: firstFilled(item, ['text']),
    picture: firstDisplayImage(...images, item.videoThumbnail),
  };
}

export interface BlockedAuthor {
  uid: string;
  name: string;
}

/** Whose entries the list leaves out: there would be no other place here to let them back in. */
export function blockedAuthors(entries: readonly FeedEntry[], blockedUsers: readonly string[]): BlockedAuthor[] {
  const names = new Map(entries.map(({ ownerId, author }) => [ownerId, author?.display_name ?? '']));
  return blockedUsers.filter((uid) => names.has(uid)).map((uid) => ({ uid, name: names.get(uid) || 'Usuario' }));
}
