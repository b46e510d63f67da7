/*
 * Turns a stored post into the plain values its card draws. Stored fields may have any shape, so
 * texts, counts and lists pass through tolerant readers before use. Media is reduced to one kind,
 * and poll shares are worked out from the votes.
 */
import { displayImageUri } from '@/records/displayImage';
import { countOf, fieldsOf, isFields, listOf, textOf } from '@/records/fields';
import { type ReviewState, reviewStateOf } from '@/records/reviewState';
import { photoShortImages } from '@/services/content/photoShorts';
import type { Person } from '@/services/people/userRecord';
import type { Post } from '@/services/posts/post';

export interface Poll {
  question: string;
  options: readonly { id: string; text: string; votes: number; percent: number }[];
  votes: number;
}

/** A card shows at most one kind of media. */
export type PostMedia =
  | { type: 'image'; images: readonly string[]; audio?: string }
  | { type: 'video'; thumbnail?: string }
  | { type: 'poll'; poll: Poll };

/** A post as its card shows it. */
export interface PostCardData {
  id: string;
  author: Person | null;
  createdAt: unknown;
  review: ReviewState;
  text: string;
  media?: PostMedia;
  likes: number;
  comments: number;
  shares: number;
  liked: boolean;
  savedPost: boolean;
}

export function postCardData(post: Post): PostCardData {
  // `share` is read before `shares`, and a stored 0 in it still wins; just null or undefined falls
  // through to `shares`.
  return {
    id: post.id,
    author: post.author,
    createdAt: post.createdAt,
    review: reviewStateOf(post),
    text: textOf(post.text).trim(),
    media: mediaOf(post),
    likes: countOf(post.likes),
    comments: countOf(post.comments),
    shares: countOf(post.share ?? post.shares),
    liked: post.liked,
    savedPost: post.savedByMe,
  };
}

/** The post with one more share. */
export function withShare<T extends Post>(post: T): T {
  // Writes to `share`, the field read first: a post with only `shares: 4` gets `share: 5` and
  // keeps the old field. The post passed in is not changed.
  return { ...post, share: countOf(post.share ?? post.shares) + 1 };
}

/**
 * The order of the checks is the priority: poll, then video, then pictures. An empty video text
 * doesn't stop the pictures from being shown.
 */
function mediaOf({ poll, video, videoThumbnail, images, mediaUrl }: Post): PostMedia | undefined {
  if (isFields(poll)) return { type: 'poll', poll: pollOf(poll.question, poll.options) };
  if (textOf(video)) return { type: 'video', thumbnail: displayImageUri(videoThumbnail) };
  // Pictures that await review have private addresses, and are left out.
  const shown = photoShortImages(listOf(images).map((image) => (isFields(image) ? image.uri : image)));
  // Audio belongs to the pictures, so a post with no picture left to show loses its sound too.
  return shown.length > 0 ? { type: 'image', images: shown, audio: displayImageUri(mediaUrl) } : undefined;
}

function pollOf(question: unknown, stored: unknown): Poll {
  const options = listOf(stored).map(fieldsOf);
  // Uses the same `countOf` as the rows below, so an invalid vote adds nothing to either.
  const total = options.reduce((sum, { votes }) => sum + countOf(votes), 0);
  // Votes of 1 and 2 give a total of 3 and shares of 33 and 67. A total of 0 is handled apart,
  // since 0 / 0 would be NaN. Options without an id get one from their position, such as "option
  // 0".
  return {
    question: textOf(question),
    votes: total,
    options: options.map(({ id, text, votes }, index) => ({
      id: textOf(id) || `option ${index}`,
      text: textOf(text),
      votes: countOf(votes),
      percent: total === 0 ? 0 : Math.round((countOf(votes) * 100) / total),
    })),
  };
}
