/*
 * Lists a post's comments page by page, each with its thread below it. `useComments` supplies both
 * the load and the like handler, so a like changes the very items that are drawn here. Which
 * threads are open is the caller's state, passed down as ids and changed through `onToggleThread`.
 * Answers to comments and to replies leave through the same `onReply`.
 */
import { StyleSheet, View } from 'react-native';
import { COLLECTIONS } from '@/records/collections';
import { countOf, textOf } from '@/records/fields';
import { PagedList } from '@/shell/lists/PagedList';
import { FoldedText } from '@/shell/text/FoldedText';
import { Bone, Skeletons } from '../Skeleton';
import type { ReplyTarget } from './CommentInput';
import { CommentItem } from './CommentItem';
import { CommentReplies } from './CommentReplies';
import { useComments } from './useComments';

interface CommentListProps {
  postId: string;
  /** The ids of the comments whose replies are shown. */
  openThreads: readonly string[];
  onToggleThread: (commentId: string) => void;
  /**
   * An answer to a comment itself carries no `replyId`. The thread adds one when a reply is
   * answered.
   */
  onReply: (target: ReplyTarget) => void;
}

/**
 * Applies to comments only. Replies pass no `letters` and follow the default of `FoldedText`.
 */
const LETTERS_AT_FIRST = 150;
/**
 * `as const` keeps the icon's name a literal type instead of a plain string.
 */
const NO_COMMENTS = {
  icon: 'chatbubble-outline',
  title: 'Aún no hay comentarios',
  text: 'Sé el primero en comentar',
} as const;

/**
 * A thread is mounted as soon as the comment's counter is above zero, even while closed, since it
 * also draws the line that opens it. Its replies are read only once its id is in `openThreads`.
 */
export function CommentList({ postId, openThreads, onToggleThread, onReply }: CommentListProps) {
  const { load, like } = useComments(postId);
  return (
    <PagedList
      load={load}
      keyOf={({ id }) => id}
      keyboardDismissMode="interactive"
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={styles.list}
      empty={NO_COMMENTS}
      loading={
        <Skeletons>
          <CommentSkeleton />
        </Skeletons>
      }
      renderItem={({ item: comment }) => (
        <View key={comment.id}>
          <CommentItem
            comment={comment}
            target={{ kind: 'comment', id: comment.id, collection: COLLECTIONS.postComments }}
            onLike={like}
            onReply={(username) => onReply({ commentId: comment.id, username })}
          >
            <FoldedText text={textOf(comment.text)} variant="callout" letters={LETTERS_AT_FIRST} />
          </CommentItem>
          {countOf(comment.replies) > 0 && (
            <CommentReplies
              postId={postId}
              commentId={comment.id}
              count={countOf(comment.replies)}
              isOpen={openThreads.includes(comment.id)}
              onToggle={() => onToggleThread(comment.id)}
              onReply={onReply}
            />
          )}
        </View>
      )}
    />
  );
}

/**
 * Follows the measures of `CommentItem`, a 38 wide avatar and a gap of 10, so that little moves
 * when the real comments take its place.
 */
function CommentSkeleton() {
  return (
    <View style={styles.skeleton}>
      <Bone width={38} height={38} />
      <View style={styles.bones}>
        <Bone width="35%" />
        <Bone width="92%" />
        <Bone width="60%" />
        <View style={styles.actions}>
          <Bone width={34} />
          <Bone width={62} />
        </View>
      </View>
    </View>
  );
}

/**
 * The right padding is smaller than the left because the text in `CommentItem` adds 10 of its own:
 * 6 + 10 = 16 on both sides. The safety menu, which lacks that extra, sits nearer the edge.
 */
const styles = StyleSheet.create({
  list: { paddingLeft: 16, paddingRight: 6, paddingBottom: 12 },
  skeleton: { flexDirection: 'row', gap: 10, paddingVertical: 14 },
  bones: { flex: 1, gap: 9 },
  actions: { flexDirection: 'row', gap: 16 },
});
