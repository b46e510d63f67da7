import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '@/shell/media/Picture';
import { useTheme } from '@/shell/theme/useTheme';
import { PicturePager } from './PicturePager';
import { PostSound } from './PostSound';

interface PostImagesProps {
  /** Lists reuse a card for other posts: a new id starts at the first picture, without sound. */
  postId: string;
  images: readonly string[];
  audio?: string;
}

export function PostImages({ postId, images, audio }: PostImagesProps) {
  const { theme } = useTheme();
  const square = [styles.square, { backgroundColor: theme.field }];
  const hasPages = images.length > 1;
  return (
    <View>
      {hasPages ? (
        <Gallery key={postId} images={images} />
      ) : (
        <Picture source={images[0]} contentFit="contain" style={square} />
      )}
      {audio && <PostSound key={audio} uri={audio} bottom={12 + (hasPages ? DOTS_HEIGHT : 0)} />}
    </View>
  );
}

function Gallery({ images }: { images: readonly string[] }) {
  const { theme } = useTheme();
  const [page, setPage] = useState(0);
  const current = { width: 16, backgroundColor: theme.primary };
  const other = { width: 6, backgroundColor: theme.border };
  return (
    <>
      <PicturePager
        images={images}
        page={page}
        onPage={setPage}
        style={[styles.square, { backgroundColor: theme.field }]}
      />
      <View role="img" aria-label={`${page + 1} / ${images.length}`} style={styles.dots}>
        {[...images.keys()].map((dot) => (
          <View key={dot} style={[styles.dot, dot === page ? current : other]} />
        ))}
      </View>
    </>
  );
}

const DOTS_HEIGHT = 24;

const styles = StyleSheet.create({
  square: { width: '100%', aspectRatio: 1 },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5, height: DOTS_HEIGHT },
  dot: { height: 6, borderRadius: 3 },
});
