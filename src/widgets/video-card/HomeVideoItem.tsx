import type { Href } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { viewsText } from '@/i18n/numbers';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { firstPresent } from '@/records/fields';
import type { ContentItem } from '@/services/content/contentItem';
import { homeMediaType, isExternalContent } from '@/services/content/contentKinds';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { ExternalContentCard } from './ExternalContentCard';
import { HeroInfo } from './HeroInfo';
import { homeThumbnail, homeTitle, videoPage } from './homeItem';
import { VideoThumbnail } from './VideoThumbnail';

interface HomeVideoItemProps {
  video: ContentItem;
  /** Both get the video, so that a list needs only one function for all its rows. */
  onMore?: (video: ContentItem) => unknown;
  /** Replaces how a press opens an own video. */
  onPress?: (video: ContentItem) => unknown;
  /** Replaces the video's page. */
  page?: Href;
  /** "community": fills a frame that the list draws around it. */
  variant?: 'home' | 'community';
  /** Replaces the usual way to write the view count. */
  formatViews?: (views: unknown) => string;
  /** Without outer margins, for grids. */
  compact?: boolean;
}

/** The card of a video, a song or an outside item. */
export const HomeVideoItem = memo(function HomeVideoItem({ video, compact, ...rest }: HomeVideoItemProps) {
  if (isExternalContent(video)) return <ExternalContentCard item={video as ExternalContentItem} compact={compact} />;
  return <VideoCard video={video} {...rest} />;
});

function VideoCard({
  video,
  onMore,
  onPress,
  page,
  variant = 'home',
  formatViews,
}: Omit<HomeVideoItemProps, 'compact'>) {
  useUiLanguage();
  const mediaType = homeMediaType(video);
  const isMusic = mediaType === 'music';
  const press = { href: page ?? videoPage(video), onPress: onPress && !isMusic ? () => onPress(video) : undefined };
  return (
    <View style={variant === 'home' ? styles.home : styles.community}>
      <VideoThumbnail picture={homeThumbnail(video)} duration={video.duration} mediaType={mediaType} {...press} />
      <HeroInfo
        mediaType={mediaType}
        title={homeTitle(video)}
        authorId={contentOwnerId(video)}
        artist={firstPresent(video.artist)}
        views={viewsText(video.views, formatViews)}
        {...press}
        onMore={onMore && !isMusic ? () => onMore(video) : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  home: { width: '100%', paddingHorizontal: 2, marginBottom: 18 },
  community: { padding: 6, paddingBottom: 0 },
});
