/*
 * Draws the top bar of the comments from a live record of the post. One count, derived on each
 * render, feeds both the title and the caller's `onCount`, so the two can't disagree.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLLECTIONS } from '@/records/collections';
import { countOf } from '@/records/fields';
import { useLiveRecord } from '@/services/data/useLive';
import { IconButton } from '@/shell/controls/IconButton';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface CommentHeaderProps {
  postId: string;
  onCount?: (count: number) => void;
  onClose: () => void;
}

/** The title with the post's live counter, which includes the comments that await review. */
export function CommentHeader({ postId, onCount, onClose }: CommentHeaderProps) {
  const { theme } = useTheme();
  const post = useLiveRecord(COLLECTIONS.posts, postId);
  // It stays undefined until the record is ready, and then neither the title nor `onCount` gets a
  // number. The checks compare with undefined because 0 is a real count that has to be shown and
  // reported.
  const count = post.state === 'ready' ? countOf(post.value?.comments) : undefined;
  // Reporting from an effect lets the caller set its own state in `onCount`. A callback that is
  // new at each render is called again with the same number.
  useEffect(() => {
    if (count !== undefined) onCount?.(count);
  }, [count, onCount]);
  return (
    <View style={[styles.header, { borderColor: theme.border }]}>
      <AppText role="heading" phrase="Comentarios" variant="heading" style={styles.title}>
        {count !== undefined && <AppText weight="medium" color="secondaryText">{` ${count}`}</AppText>}
      </AppText>
      <Icon name="filter-outline" size={20} color={theme.secondaryText} />
      <IconButton icon="close" label="Cerrar comentarios" onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingBottom: 6,
    paddingLeft: 16,
    paddingRight: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { flex: 1 },
});
