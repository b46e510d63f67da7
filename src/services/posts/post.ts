import type { StoredRecord } from '@/records/storedRecord';

export interface PostAuthor {
  uid: string;
  display_name: string;
  username: string;
  avatar: string;
  verified: boolean;
}

/** A stored post with its author and the signed-in person's own marks. */
export type Post = StoredRecord & {
  /** Missing when the author's record is. */
  user?: PostAuthor;
  liked: boolean;
  savedByMe: boolean;
};

export interface PostPoll {
  question: string;
  options: readonly { text: string }[];
}

/** What an author gives to a post and may later change. */
export interface PostContent {
  text: string;
  images: readonly string[];
  location: string;
  hashtags: readonly string[];
  mentions: readonly string[];
  visibility: 'public' | 'followers' | 'private';
}
