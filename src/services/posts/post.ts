import type { PostRecord } from '@/records/post';
import type { Person } from '../people/userRecord';

/** A stored post with its author and the signed-in person's own marks. */
export type Post = PostRecord & {
  author: Person | null;
  liked: boolean;
  savedByMe: boolean;
};

/** False when the author of a post or video has switched its comments off. */
export function acceptsComments(content: Pick<PostRecord, 'allowComments' | 'commentsEnabled'>): boolean {
  return content.allowComments !== false && content.commentsEnabled !== false;
}

export interface PostPoll {
  question: string;
  options: readonly { text: string }[];
}

/** The fields of a post that its author can edit. */
export interface PostContent {
  text: string;
  images: readonly string[];
  location: string;
  hashtags: readonly string[];
  mentions: readonly string[];
  visibility: 'public' | 'followers' | 'private';
}
