import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { useGoBack } from '@/shell/controls/useGoBack';
import { showAlert } from '@/shell/dialogs/showAlert';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { FailedState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { PostCard } from '../card/PostCard';
import { postCardData } from '../card/postCardData';
import { useCommentSheet } from '../comments/useCommentSheet';
import { usePost } from './usePost';

export function PostDetailScreen({ postId }: { postId: string }) {
  return (
    <Page title="Publicación" scrolls contentStyle={styles.column}>
      <PostDetail key={postId} postId={postId} />
    </Page>
  );
}

function PostDetail({ postId }: { postId: string }) {
  const { load, busy, like, save, share } = usePost(postId);
  const openComments = useCommentSheet();
  if (load.state === 'loading') return <PostLoading />;
  if (load.state === 'error') return <FailedState retry={load.retry} />;
  const post = load.value;
  if (!post) return <PostUnavailable />;
  return (
    <PostCard
      post={postCardData(post)}
      loading={busy}
      onLike={() => like(post)}
      onComment={() => openComments(postId)}
      onShare={share}
      onSave={() => save(post)}
      onMore={() => showAlert('Publicación', 'Más opciones estarán disponibles aquí.')}
    />
  );
}

function PostLoading() {
  return (
    <View style={[styles.middle, styles.loading]}>
      <VeskLoader />
      <AppText phrase="Cargando publicación..." variant="callout" color="secondaryText" />
    </View>
  );
}

function PostUnavailable() {
  return (
    <EmptyState
      icon="document-text-outline"
      title="Publicación no disponible"
      text="Puede que esta publicación haya sido eliminada o ya no esté disponible."
      action={{ title: 'Volver', onPress: useGoBack() }}
      style={styles.middle}
    />
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: 644, padding: 12 },
  middle: { flexGrow: 1, justifyContent: 'center' },
  loading: { alignItems: 'center', gap: 12 },
});
