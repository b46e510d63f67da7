import { StyleSheet, View } from 'react-native';
import { viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { firstPresent } from '@/records/fields';
import type { ContentItem } from '@/services/content/contentItem';
import { homeMediaType } from '@/services/content/contentKinds';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { homeThumbnail, homeTitle, videoPage } from '@/widgets/video-card/homeItem';
import { VideoCardHeading } from '@/widgets/video-card/VideoCardHeading';
import { VideoThumbnail } from '@/widgets/video-card/VideoThumbnail';

interface DiscoverCardProps {
  video: ContentItem;
  onPress: (video: ContentItem) => void;
  /** Songs have no options. */
  onMore: (video: ContentItem) => void;
}

/** An own video or a song in a rail. */
export function DiscoverCard({ video, onPress, onMore }: DiscoverCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const mediaType = homeMediaType(video);
  const isMusic = mediaType === 'music';
  const press = { href: videoPage(video), onPress: () => onPress(video) };
  return (
    <View>
      <VideoThumbnail picture={homeThumbnail(video)} mediaType={mediaType} {...press} />
      <View style={styles.heading}>
        <VideoCardHeading
          compact
          title={homeTitle(video) || uiText('Video sin título')}
          {...press}
          onMore={isMusic ? undefined : () => onMore(video)}
        />
      </View>
      <View style={styles.stats}>
        <Icon name={isMusic ? 'musical-note' : 'eye-outline'} size={12} color={theme.secondaryText} />
        <AppText variant="tiny" color="secondaryText" numberOfLines={1} style={styles.statsText}>
          {isMusic ? firstPresent(video.artist) || 'Apple Music' : viewsText(video.views)}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: 10 },
  stats: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 5, paddingRight: 28 },
  statsText: { flexShrink: 1 },
});
