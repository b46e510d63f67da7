import type { FlashListRef } from '@shopify/flash-list';
import { type Dispatch, type Ref, type SetStateAction, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import type { VideoCommentRecord } from '@/records/comments';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { SecondaryButton } from '@/shell/controls/Button';
import { EmptyState, type EmptyStateProps } from '@/shell/feedback/EmptyState';
import { PagedList } from '@/shell/lists/PagedList';
import { type Load, mapLoad } from '@/state/load';
import { toggled } from '@/state/toggled';
import { CommentRow } from './CommentRow';
import { commentThreads, type ThreadRow, threadRows } from './commentThreads';
import { premiumEmoji } from './premiumEmojis';
import { RepliesToggle } from './RepliesToggle';
import type { Composer } from './useComposer';

const EMPTY: EmptyStateProps = {
  icon: 'chatbubbles-outline',
  title: 'Inicia la conversación',
  text: 'Comparte lo que piensas de este video.',
};
// Otherwise the list holds on to its first row, and a new comment would arrive unseen above it.
const FOLLOW_THE_TOP = { disabled: true };

interface CommentListProps {
  videoId: string;
  comments: Load<VideoCommentRecord>;
  composer: Composer;
  /** The ids of the roots whose replies are shown. */
  expanded: ReadonlySet<string>;
  setExpanded: Dispatch<SetStateAction<ReadonlySet<string>>>;
  onLoadMore?: () => void;
  ref: Ref<FlashListRef<ThreadRow>>;
}

const keyOf = (row: ThreadRow) => row.key;
// Rows are reused within their kind, so scrolling doesn't build an emoji's drawing anew for each comment.
const kindOf = (row: ThreadRow) => (row.kind === 'comment' && premiumEmoji(row.comment.premiumEmojiId)?.id) || row.kind;

export function CommentList({ videoId, comments, composer, expanded, setExpanded, onLoadMore, ref }: CommentListProps) {
  const rows = useMemo(
    () => mapLoad(comments, (items) => threadRows(commentThreads(items), expanded)),
    [comments, expanded],
  );
  const renderItem = useCallback(
    ({ item }: { item: ThreadRow }) => {
      const { rootId } = item;
      if (item.kind === 'comment') {
        return <CommentRow videoId={videoId} comment={item.comment} rootId={rootId} composer={composer} />;
      }
      const toggle = () => setExpanded((open) => new Set(toggled([...open], rootId)));
      return <RepliesToggle count={item.count} isOpen={item.isOpen} onPress={toggle} />;
    },
    [videoId, composer, setExpanded],
  );

  if (rows.state === 'error') {
    return (
      <EmptyState
        icon="cloud-offline-outline"
        title="No pudimos cargar los comentarios"
        text="Comprueba tu conexión e inténtalo de nuevo."
        action={{ title: 'Reintentar', onPress: rows.retry }}
        style={styles.failed}
      />
    );
  }
  return (
    <PagedList
      ref={ref}
      load={rows}
      keyOf={keyOf}
      getItemType={kindOf}
      renderItem={renderItem}
      empty={EMPTY}
      loading={<VeskLoader style={styles.loader} />}
      footer={
        <View style={styles.end}>
          {onLoadMore && <SecondaryButton title="Cargar más comentarios" onPress={onLoadMore} />}
        </View>
      }
      {...dismissKeyboardOnDrag}
      maintainVisibleContentPosition={FOLLOW_THE_TOP}
    />
  );
}

const styles = StyleSheet.create({
  loader: { alignSelf: 'center', marginVertical: 56 },
  failed: { paddingVertical: 20 },
  end: { alignItems: 'center', paddingVertical: 10 },
});
