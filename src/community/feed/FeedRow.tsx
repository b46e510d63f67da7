import { memo } from 'react';
import { View } from 'react-native';
import { listOf } from '@/records/fields';
import { isRestricted, reviewStateOf } from '@/records/reviewState';
import type { FeedPostItem, FeedVideoItem } from '@/services/communityFeed/communityFeed';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useUid } from '@/services/session';
import { openSheet } from '@/shell/sheets/openSheet';
import { useTheme } from '@/shell/theme/useTheme';
import { AdVideoCard } from '@/widgets/ads/AdVideoCard';
import { ReviewLine } from '@/widgets/review/ReviewLine';
import { SAFETY_PAGE } from '@/widgets/review/reviewLook';
import { HomeVideoItem } from '@/widgets/video-card/HomeVideoItem';
import { cardStyles } from '../card/cardStyles';
import { PostCard } from '../card/PostCard';
import { postCardData } from '../card/postCardData';
import { openComments } from '../comments/openComments';
import { formatViews } from '../counts';
import type { PostOption } from './CommunityOptionsSheet';
import type { FeedActions } from './feedActions';
import type { CommunityFeedRow } from './feedRows';

interface FeedRowProps {
  row: CommunityFeedRow;
  actions: FeedActions;
}

export const FeedRow = memo(function FeedRow({ row, actions }: FeedRowProps) {
  if (row.feedType === 'ad') return <AdVideoCard key={row.feedId} loadDelayMs={600} />;
  return row.feedType === 'video' ? <VideoRow video={row} /> : <PostRow post={row} actions={actions} />;
});

/** The list reuses a row only for another of the same shape. */
export function rowType(row: CommunityFeedRow): string {
  if (row.feedType !== 'post') return row.feedType;
  return row.poll ? 'poll' : `pictures ${Math.min(2, listOf(row.images).length)}`;
}

function VideoRow({ video }: { video: FeedVideoItem }) {
  const { theme } = useTheme();
  const review = reviewStateOf(video);
  const reasons = isRestricted(review) ? SAFETY_PAGE.path : undefined;
  return (
    <View role="article" style={[cardStyles.card, { borderColor: theme.border }]}>
      <ReviewLine state={review} />
      <HomeVideoItem video={video} variant="community" formatViews={formatViews} page={reasons} />
    </View>
  );
}

function PostRow({ post, actions }: { post: FeedPostItem; actions: FeedActions }) {
  const isOwner = useUid() === contentOwnerId(post);
  const openOptions = () =>
    openSheet(async () => (await import('./CommunityOptionsSheet')).CommunityOptionsSheet, {
      isOwner,
      onChoose: (option: PostOption) => actions[option](post),
    });
  return (
    <PostCard
      post={postCardData(post)}
      onLike={() => actions.like(post)}
      onComment={() => openComments(post, (count) => actions.countComments(post, count))}
      onShare={() => actions.share(post)}
      onSave={() => actions.toggleSave(post)}
      onMore={openOptions}
    />
  );
}
