/*
 * Stacks the parts of a post into one card: review line, header, text, media and actions. It keeps
 * no state: data comes from `post`, and presses go back through the handlers. The media type picks
 * at most one media part, and a post without media shows none.
 */
import { View } from 'react-native';
import { useTheme } from '@/shell/theme/useTheme';
import { ReviewLine } from '@/widgets/review/ReviewLine';
import { cardStyles } from './cardStyles';
import { PostActions, type PostHandlers } from './PostActions';
import { PostContent } from './PostContent';
import { PostHeader } from './PostHeader';
import { PostImages } from './PostImages';
import { PostPoll } from './PostPoll';
import { PostVideo } from './PostVideo';
import type { PostCardData } from './postCardData';

interface PostCardProps extends PostHandlers {
  post: PostCardData;
  /** Disables the four actions. */
  loading?: boolean;
  onMore: () => unknown;
}

/** Shows a post. The screen around it does the work of its buttons. */
export function PostCard({ post, onMore, ...actions }: PostCardProps) {
  // `actions` holds what the destructuring left over: `loading` and the four handlers. `onMore` is
  // taken out for the header, so the options button stays usable while `loading` disables the
  // others.
  const { theme } = useTheme();
  const { media } = post;
  return (
    <View role="article" style={[cardStyles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <ReviewLine state={post.review} />
      <PostHeader author={post.author} createdAt={post.createdAt} onMore={onMore} />
      <PostContent text={post.text} />
      {media?.type === 'image' && <PostImages postId={post.id} images={media.images} audio={media.audio} />}
      {media?.type === 'video' && <PostVideo thumbnail={media.thumbnail} />}
      {media?.type === 'poll' && <PostPoll poll={media.poll} />}
      <PostActions post={post} {...actions} />
    </View>
  );
}
