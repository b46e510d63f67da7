import type { PostRecord } from '@/records/post';
import type { Person } from '../people/userRecord';

/** A stored post with its author and the signed-in person's own marks. */
export type Post = PostRecord & {
  author: Person | null;
  liked: boolean;
  savedByMe: boolean;
};

/** False when its author has switched the comments off. */
export function acceptsComments(post: Partial<PostRecord>): boolean {
  return post.allowComments !== false && post.commentsEnabled !== false;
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
