import { useCallback, useEffect } from 'react';
import { logFailure } from '@/platform/errorCode';
import type { PostCommentRecord } from '@/records/comments';
import { countOf } from '@/records/fields';
import { reloadLoads } from '@/services/data/queryClient';
import { useLiveQuery } from '@/services/data/useLive';
import { type LoadedList, useListLoad } from '@/services/data/usePagedLoad';
import { toggleCommentLike, toggleReplyLike } from '@/services/postComments/commentLikes';
import {
  getCommentReplies,
  getPostComments,
  type ListedComment,
  newestComments,
  repliesUnder,
} from '@/services/postComments/readComments';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import type { Load } from '@/state/load';
import { inTime, withLike } from '../marks';

const COMMENTS = 'post comments';

/** The comments of a post. Those of the last visit show at once, while they are read again. */
export function useComments(postId: string) {
  const comments = useListLoad([COMMENTS, postId], () => getPostComments(postId), { remembers: true });
  const approved = useLiveQuery(['approved comments', postId], () => newestComments(postId));
  useReloadOnApproval(postId, approved, comments.load);
  return useLikeable(comments, toggleCommentLike);
}

/** The replies under a comment. They are read at each opening of the thread. */
export function useReplies(postId: string, commentId: string, isOpen: boolean) {
  const options = { remembers: true, enabled: isOpen, log: 'COMMENT REPLIES' };
  const replies = useListLoad([COMMENTS, postId, 'replies', commentId], () => getCommentReplies(commentId), options);
  const approved = useLiveQuery(isOpen ? ['approved replies', commentId] : null, () => repliesUnder(commentId));
  useReloadOnApproval(postId, approved, replies.load);
  return useLikeable(replies, toggleReplyLike);
}

/** Reads again once others have been approved or answered. The post's own counter rises earlier, so it can't tell. */
function useReloadOnApproval(postId: string, approved: Load<PostCommentRecord>, shown: Load<PostCommentRecord>): void {
  const [wanted, present] = [contentsOf(approved), contentsOf(shown)];
  useEffect(() => {
    if (wanted !== undefined && present !== undefined && wanted !== present) reloadComments(postId);
  }, [wanted, present, postId]);
}

/** Which comments these are, and how many replies each has. */
function contentsOf(load: Load<PostCommentRecord>): string | undefined {
  if (load.state !== 'ready') return undefined;
  const present = load.items.filter(({ deleted }) => deleted !== true);
  return present
    .map(({ id, replies }) => `${id} ${countOf(replies)}`)
    .sort()
    .join();
}

/** Quietly reads a post's comments and its open threads again. */
export function reloadComments(postId: string): void {
  reloadLoads(COMMENTS, postId);
}

/** The comments and replies whose like is on its way. Further taps on them are ignored. */
const sending = new Set<string>();

/** A like shows at once, and is taken back when it fails. */
function useLikeable({ load, change }: LoadedList<ListedComment>, toggle: typeof toggleCommentLike) {
  const like = useCallback(
    async ({ id, liked, likes }: ListedComment) => {
      if (sending.has(id)) return;
      const update = (changed: (comment: ListedComment) => ListedComment) =>
        change((items) => items.map((item) => (item.id === id ? changed(item) : item)));
      sending.add(id);
      update((comment) => withLike(comment, !liked));
      try {
        const isLiked = await inTime(toggle(id, !liked));
        update((comment) => withLike(comment, isLiked));
      } catch (error) {
        logFailure('COMMENT LIKE', error);
        update((comment) => ({ ...comment, liked, likes }));
      } finally {
        sending.delete(id);
      }
    },
    [change, toggle],
  );
  return { load: useSafeLoad(load), like };
}
