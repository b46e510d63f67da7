import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/shell/controls/Button';
import { EmptyState } from '@/shell/feedback/EmptyState';

interface EmptyPostsProps {
  title?: string;
  subtitle?: string;
  buttonText?: string;
  loading?: boolean;
  onCreatePost?: () => unknown;
}

/** Invites the user to write the first post of a list. */
export function EmptyPosts({
  title = 'Aún no hay publicaciones',
  subtitle = 'Sé el primero en compartir algo con la comunidad de Korvex.',
  buttonText = 'Crear publicación',
  loading,
  onCreatePost,
}: EmptyPostsProps) {
  return (
    <View style={styles.area}>
      <EmptyState icon="document-text-outline" title={title} text={subtitle} style={styles.message} />
      <PrimaryButton title={buttonText} icon="add" busy={loading} onPress={onCreatePost} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  message: { paddingBottom: 20 },
});
