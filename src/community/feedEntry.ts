import { firstFilled } from '@/records/fields';
import type { CommunityFeedItem } from '@/services/communityFeed/communityFeed';
import { firstDisplayImage } from '@/services/media/displayImage';
import type { Person } from '@/services/people/userRecord';
import { contentOwnerId } from '@/services/safety/safetyFilter';

/** What the card of a post or a video shows. */
export interface FeedEntry {
  feedId: string;
  id: string;
  ownerId: string;
  author: Person | null;
  text: string;
  picture?: string;
  createdAt: unknown;
  /** The collection of a video. Missing: this is a post. */
  videoIn?: string;
}

export function feedEntry(item: CommunityFeedItem, author: Person | null): FeedEntry {
  const { feedId, id, createdAt } = item;
  const common = { feedId, id, ownerId: contentOwnerId(item), author, createdAt };
  if (item.feedType === 'video') {
    return {
      ...common,
      text: firstFilled(item, ['title', 'text', 'videoTitle', 'name']),
      picture: firstDisplayImage(item.thumbnail),
      videoIn: item.sourceCollection,
    };
  }
  const images = Array.isArray(item.images) ? item.images : [];
  return {
    ...common,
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
  const names = new Map(entries.map(({ ownerId, author }) => [ownerId, author?.name ?? '']));
  return blockedUsers.filter((uid) => names.has(uid)).map((uid) => ({ uid, name: names.get(uid) || 'Usuario' }));
}
