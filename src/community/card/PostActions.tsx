/*
 * Lays out the like, comment, share and save buttons of a post and hands their presses to the
 * caller's handlers. The pressed state and the counts come from `post`, so the bar changes when
 * the caller passes new data. Saving differs from the rest: its promise is awaited here and its
 * outcome shown in a toast.
 */
import { StyleSheet, View } from 'react-native';
import { logFailure } from '@/platform/errorCode';
import { showToast } from '@/shell/feedback/toast';
import { useTheme } from '@/shell/theme/useTheme';
import { cardStyles } from './cardStyles';
import { PostAction } from './PostAction';
import type { PostCardData } from './postCardData';

export interface PostHandlers {
  onLike: () => unknown;
  onComment: () => unknown;
  onShare: () => unknown;
  /** Must reject when the save has failed: the card tells the outcome. */
  onSave: () => Promise<unknown>;
}

interface PostActionsProps extends PostHandlers {
  post: PostCardData;
  loading?: boolean;
}

export function PostActions({ post, loading, onLike, onComment, onShare, onSave }: PostActionsProps) {
  const { theme } = useTheme();
  const { liked, savedPost } = post;
  // Catches the rejection of `onSave`, so a failed save ends in a log entry and an error toast.
  const save = async () => {
    try {
      await onSave();
      // `savedPost` is the value from the render in which the button was pressed. True means the
      // press removed the post, even if the caller has updated it meanwhile.
      showToast(savedPost ? 'Eliminado de guardados' : 'Guardado para ver después');
    } catch (error) {
      logFailure('POST SAVE', error);
      showToast('No se pudo guardar', 'error');
    }
  };
  // The growing empty view takes the spare width and pushes the save button to the far end.
  return (
    <View style={[styles.bar, { borderColor: theme.border }]}>
      <PostAction
        icon={liked ? 'heart' : 'heart-outline'}
        label="Me gusta"
        count={post.likes}
        selected={liked}
        disabled={loading}
        onPress={onLike}
      />
      <PostAction
        icon="chatbubble-outline"
        label="Comentarios"
        count={post.comments}
        disabled={loading}
        onPress={onComment}
      />
      <PostAction
        icon="arrow-redo-outline"
        label="Compartir publicación"
        count={post.shares}
        disabled={loading}
        onPress={onShare}
      />
      <View style={cardStyles.grow} />
      <PostAction
        icon={savedPost ? 'bookmark' : 'bookmark-outline'}
        label={savedPost ? 'Quitar de guardados' : 'Guardar publicación'}
        selected={savedPost}
        disabled={loading}
        onPress={save}
        style={savedPost && { backgroundColor: theme.accentTint }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 2, padding: 4, borderTopWidth: StyleSheet.hairlineWidth },
});
