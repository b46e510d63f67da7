import type { ClipName } from './clips.ts';

export interface Comment {
  readonly by: string;
  readonly text: string;
  readonly likes?: number;
  /** Only below videos: a premium emoji, and one of the backend's own pictures. */
  readonly emoji?: 'fire' | 'love' | 'star' | 'party';
  readonly picture?: string;
  readonly replies?: readonly Comment[];
}

export interface Video {
  readonly id: string;
  readonly by: string;
  readonly clip: ClipName;
  /** The picture that stands for the video, if it is not the clip's own. */
  readonly cover?: string;
  readonly title: string;
  readonly text: string;
  readonly category: string;
  readonly subcategory?: string;
  readonly visibility?: 'followers' | 'private';
  readonly hoursAgo: number;
  readonly views: number;
  readonly likes: number;
  readonly comments?: readonly Comment[];
}

export interface Post {
  readonly id: string;
  readonly by: string;
  readonly text: string;
  readonly images?: readonly string[];
  /** Makes the post a photo short, with the sound of this clip. */
  readonly sound?: string;
  readonly poll?: { readonly question: string; readonly options: readonly (readonly [text: string, votes: number])[] };
  readonly location?: string;
  readonly hashtags?: readonly string[];
  readonly hoursAgo: number;
  readonly views: number;
  readonly likes: number;
  readonly comments?: readonly Comment[];
}
