import type { ContentCollection } from '@/records/content';
import { readRecord } from '@/services/data/readRecord';
import { useLoad } from '@/services/data/useLoad';
import { useUid } from '@/services/session';
import { useGoBack } from '@/shell/controls/useGoBack';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { FailedState, LoadingState } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { loadedValue } from '@/state/load';
import { PostEditor } from './PostEditor';
import { editablePost } from './postEdit';

/** Lets its author change the text, pictures and audience of a post. */
export function EditPostScreen({ id, collection }: { id: string; collection: ContentCollection }) {
  const uid = useUid();
  const goBack = useGoBack();
  const { load } = useLoad(['editedPost', collection, id], () => readRecord(collection, id), { log: 'EDIT POST LOAD' });
  const record = loadedValue(load);
  const post = record && editablePost(record);

  if (post?.ownerId === uid) return <PostEditor key={id} collection={collection} post={post} goBack={goBack} />;
  return (
    <Page title="Editar publicación">
      {load.state === 'loading' && <LoadingState text="Cargando publicación..." />}
      {load.state === 'error' && <FailedState message="No se pudo cargar la publicación." retry={load.retry} />}
      {load.state === 'ready' && (
        <EmptyState
          icon="document-text-outline"
          title={post ? 'No disponible' : 'Publicación no encontrada'}
          text={post && 'No puedes editar esta publicación.'}
          action={{ title: 'Volver', onPress: goBack }}
        />
      )}
    </Page>
  );
}
