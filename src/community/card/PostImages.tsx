/*
 * Shows a post's pictures in a square, with a sound button on top if the post has audio. A single
 * picture is drawn directly; several go into a pager with a row of dots, whose page is kept in the
 * gallery's state.
 */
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
  // The sound button sits 12 above the bottom edge, or 12 + 24 = 36 when there are dots, to stay
  // clear of them. Its key is the address, so another sound gets a new button that isn't playing.
  return (
    <View>
      {hasPages ? (
        <Gallery postId={postId} images={images} />
      ) : (
        <Picture source={images[0]} contentFit="contain" transition={0} style={square} />
      )}
      {audio && <PostSound key={audio} uri={audio} bottom={12 + (hasPages ? DOTS_HEIGHT : 0)} />}
    </View>
  );
}

function Gallery({ postId, images }: Pick<PostImagesProps, 'postId' | 'images'>) {
  const { theme } = useTheme();
  // The post's id is stored beside the page so that a render can notice that the card now serves
  // another post. Leaving post a at page 2 sets the page to 0 and raises `pagerKey` from 0 to 1,
  // which mounts a new pager.
  const [shown, setShown] = useState({ postId, page: 0, pagerKey: 0 });
  const { page, pagerKey } = shown;
  // A pager that is still at its first picture can serve the next post as it is.
  if (shown.postId !== postId) setShown({ postId, page: 0, pagerKey: page === 0 ? pagerKey : pagerKey + 1 });
  const current = { width: 16, backgroundColor: theme.primary };
  const other = { width: 6, backgroundColor: theme.border };
  // The pager reports its page at each scroll event, so equal pages are dropped before they reach
  // the state.
  return (
    <>
      <PicturePager
        key={pagerKey}
        images={images}
        page={page}
        onPage={(next) => next !== page && setShown({ ...shown, page: next })}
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
