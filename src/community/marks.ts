import { countOf } from '@/records/fields';
import { withDeadline } from '@/services/data/deadline';

const WRITE_TIMEOUT_MS = 15_000;

/** Ends the wait for a write that the server doesn't answer. */
export function inTime<T>(write: Promise<T>): Promise<T> {
  return withDeadline(write, WRITE_TIMEOUT_MS, 'deadline-exceeded');
}

/** The post or comment with the user's like set or removed, and its counter moved to match. */
export function withLike<T extends { liked: boolean; likes?: unknown }>(item: T, liked: boolean): T {
  return { ...item, liked, likes: stepped(item.likes, item.liked, liked) };
}

/** The same for saving a post. */
export function withSave<T extends { savedByMe: boolean; saved?: unknown }>(post: T, savedByMe: boolean): T {
  return { ...post, savedByMe, saved: stepped(post.saved, post.savedByMe, savedByMe) };
}

function stepped(count: unknown, was: boolean, becomes: boolean): number {
  return Math.max(0, countOf(count) + Number(becomes) - Number(was));
}
