import { useRouter } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shortCount } from '@/i18n/numbers';
import { firstPresent } from '@/records/fields';
import { homeMediaParams, homeMediaType, isExternalContent } from '@/services/content/contentKinds';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useTheme } from '@/shell/theme/useTheme';
import { ExternalContentCard } from './ExternalContentCard';
import { type CardItem, homeItemId, homeThumbnail, homeTitle } from './homeItem';
import { VideoInfo } from './VideoInfo';
import { VideoThumbnail } from './VideoThumbnail';

const PANEL = { dark: '#000000', light: '#FFFFFF' };

interface HomeVideoItemProps {
  video: CardItem;
  /** Both get the video, so that a list needs only one function for all its rows. */
  onMore?: (video: CardItem) => unknown;
  /** Replaces the page that a press on an own video opens. */
  onPress?: (video: CardItem) => unknown;
  /** "community": a panel as wide as the page. */
  variant?: 'home' | 'community';
  /** Without outer margins, for grids. */
  compact?: boolean;
}

/** The card of a video, a song or an outside item. */
export const HomeVideoItem = memo(function HomeVideoItem({ video, compact, ...rest }: HomeVideoItemProps) {
  if (isExternalContent(video)) return <ExternalContentCard item={video as ExternalContentItem} compact={compact} />;
  return <VideoCard video={video} {...rest} />;
});

function VideoCard({ video, onMore, onPress, variant = 'home' }: Omit<HomeVideoItemProps, 'compact'>) {
  const { theme, resolvedMode } = useTheme();
  const router = useRouter();
  const id = homeItemId(video);
  const mediaType = homeMediaType(video);
  const isMusic = mediaType === 'music';
  const open = () => {
    if (isMusic) router.push({ pathname: '/video/videoDetailV2', params: homeMediaParams(video) });
    else if (onPress) onPress(video);
    else if (id) router.push({ pathname: '/video/videoDetailV2', params: { id } });
  };
  const panel = { backgroundColor: PANEL[resolvedMode], borderColor: theme.border };
  return (
    <View style={variant === 'home' ? styles.home : [styles.community, panel]}>
      <VideoThumbnail picture={homeThumbnail(video)} duration={video.duration} mediaType={mediaType} onPress={open} />
      <VideoInfo
        mediaType={mediaType}
        title={homeTitle(video)}
        authorId={contentOwnerId(video)}
        artist={firstPresent(video.artist)}
        views={shortCount(video.views)}
        onOpen={open}
        onMore={onMore && !isMusic ? () => onMore(video) : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  home: { width: '100%', paddingHorizontal: 2, marginBottom: 18 },
  community: {
    paddingTop: 12,
    paddingHorizontal: 14,
    paddingBottom: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
});
