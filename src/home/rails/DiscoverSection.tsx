import { useRouter } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ContentItem } from '@/services/content/contentItem';
import { isExternalContent } from '@/services/content/contentKinds';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { useTheme } from '@/shell/theme/useTheme';
import { ExternalContentCard } from '@/widgets/video-card/ExternalContentCard';
import type { HomeItem } from '@/widgets/video-card/homeItem';
import { DiscoverCard } from './DiscoverCard';
import { RailHeader, RailScroller } from './railParts';

interface DiscoverSectionProps {
  videos: readonly HomeItem[];
  title?: string;
  subtitle?: string;
  /** Replaces the way to the discover page. */
  onSeeAll?: () => void;
  onOpenVideo: (video: ContentItem) => void;
  onMore: (video: ContentItem) => void;
}

/** A rail of own videos, outside videos and songs. */
export function DiscoverSection({
  videos,
  title = 'Descubre más',
  subtitle = 'Videos que podrían gustarte',
  onSeeAll,
  onOpenVideo,
  onMore,
}: DiscoverSectionProps) {
  const { theme } = useTheme();
  const router = useRouter();
  const width = Math.min(218, Math.max(170, useWindowDimensions().width - 84));
  return (
    <View style={styles.section}>
      <RailHeader title={title} subtitle={subtitle} onSeeAll={onSeeAll ?? (() => router.push('/discover'))} />
      <RailScroller cardWidth={width}>
        {videos.map((video) => (
          <View key={video.id} style={{ width }}>
            {isExternalContent(video) ? (
              <ExternalContentCard item={video as ExternalContentItem} compact />
            ) : (
              <DiscoverCard video={video} onPress={onOpenVideo} onMore={onMore} />
            )}
          </View>
        ))}
      </RailScroller>
      <View style={[styles.divider, { backgroundColor: theme.border }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingTop: 8, paddingBottom: 20 },
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: 16, marginTop: 18 },
});
