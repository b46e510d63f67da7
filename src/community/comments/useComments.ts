import { useCallback, useEffect } from 'react';
import { logFailure } from '@/platform/errorCode';
import type { PostCommentRecord } from '@/records/comments';
import { countOf } from '@/records/fields';
import { reloadLoads } from '@/services/data/queryClient';
import { useLiveQuery } from '@/services/data/useLive';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { toggleCommentLike, toggleReplyLike } from '@/services/postComments/commentLikes';
import {
  getCommentReplies,
  getPostComments,
  type ListedComment,
  newestComments,
  repliesUnder,
} from '@/services/postComments/readComments';
import { useSafeLoad } from '@/services/safety/useSafeLoad';
import { useSafetyPreferences } from '@/services/safety/useSafetyPreferences';
import type { Load } from '@/state/load';
import { inTime, withLike } from '../marks';

const COMMENTS = 'post comments';

type Comments = ReturnType<typeof usePagedLoad<ListedComment, never, readonly PostCommentRecord[]>>;

/** The comments of a post. Those of the last visit show at once, while they are read again. */
export function useComments(postId: string) {
  // How far the list is read depends on whom the user has blocked.
  const { ready } = useSafetyPreferences();
  const options = { remembers: true, enabled: ready };
  const comments = usePagedLoad([COMMENTS, postId], () => getPostComments(postId), options);
  const approved = useLiveQuery(['approved comments', postId], () => newestComments(postId));
  useReloadOnApproval(postId, approved, comments);
  return useShown(postId, comments, toggleCommentLike);
}

/** The replies under a comment. They are read at each opening of the thread. */
export function useReplies(postId: string, commentId: string, isOpen: boolean) {
  const { ready } = useSafetyPreferences();
  const options = { remembers: true, enabled: ready && isOpen, log: 'COMMENT REPLIES' };
  const replies = usePagedLoad([COMMENTS, postId, 'replies', commentId], () => getCommentReplies(commentId), options);
  const approved = useLiveQuery(isOpen ? ['approved replies', commentId] : null, () => repliesUnder(commentId));
  useReloadOnApproval(postId, approved, replies);
  return useShown(postId, replies, toggleReplyLike);
}

/** Reads again once others have been approved or answered. The post's own counter rises earlier, so it can't tell. */
function useReloadOnApproval(postId: string, approved: Load<PostCommentRecord>, { pages }: Comments): void {
  const wanted = contentsOf(approved.state === 'ready' ? approved.items : undefined);
  const present = contentsOf(pages?.[0]?.about);
  useEffect(() => {
    if (wanted !== undefined && present !== undefined && wanted !== present) reloadComments(postId);
  }, [wanted, present, postId]);
}

/** Which comments these are, and how many replies each has. */
function contentsOf(comments: readonly PostCommentRecord[] | undefined): string | undefined {
  const present = comments?.filter(({ deleted }) => deleted !== true);
  return present
    ?.map(({ id, replies }) => `${id} ${countOf(replies)}`)
    .sort()
    .join();
}

/** Quietly reads a post's comments and its open threads again. */
export function reloadComments(postId: string): void {
  reloadLoads(COMMENTS, postId);
}

/** The comments and replies whose like is on its way. Further taps on them are ignored. */
const sending = new Set<string>();

/** The list as the user may see it. A like shows at once, and is taken back when it fails. */
function useShown(postId: string, { load, change }: Comments, toggle: typeof toggleCommentLike) {
  const shown = useSafeLoad(load);
  const hidden = load.state === 'ready' && shown.state === 'ready' ? load.items.length - shown.items.length : 0;
  useEffect(() => {
    // Somebody has just been blocked, and others may follow after their comments.
    if (hidden > 0) reloadComments(postId);
  }, [hidden, postId]);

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
  return { load: shown, like };
}
