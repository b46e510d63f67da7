import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { avatarByName } from '@/platform/buildSettings';
import { nameToShow, usePersonIfKnown } from '@/services/people/people';
import { personOf } from '@/services/people/userRecord';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { videoThumbnailStyle } from '@/widgets/video-card/cardStyles';
import { videoPage } from '@/widgets/video-card/homeItem';
import { VideoCardHeading } from '@/widgets/video-card/VideoCardHeading';
import { DurationChip, PICTURE_TAP } from '@/widgets/video-card/VideoThumbnail';
import type { DiscoverVideoItem } from './discoverVideos';
import { formatDate } from './formatDate';

interface DiscoverGridCardProps {
  video: DiscoverVideoItem;
  onPress: (video: DiscoverVideoItem) => void;
  onMore: (video: DiscoverVideoItem) => void;
}

export const DiscoverGridCard = memo(function DiscoverGridCard({ video, onPress, onMore }: DiscoverGridCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const stored = usePersonIfKnown(video.user ? '' : video.userId);
  const author = video.user ? personOf(video.user) : stored;
  const name = nameToShow(author);
  const title = video.title || video.description || uiText('Video');
  const facts = [viewsText(video.views), useAge(video.createdAt, formatDate)];
  const press = { href: videoPage(video), onPress: () => onPress(video) };
  return (
    // Fingers may press the whole card. Keys and screen readers reach the two buttons of its heading.
    <Tap role="group" label={title} accessible={false} tabIndex={-1} onPress={press.onPress}>
      <Tap {...PICTURE_TAP} {...press} style={[styles.thumbnail, { backgroundColor: theme.field }]}>
        <Picture
          source={video.thumbnail}
          fallback={<Icon name="videocam-outline" size={28} color={theme.secondaryText} />}
          style={StyleSheet.absoluteFill}
        />
        <DurationChip seconds={video.duration} />
      </Tap>
      <VideoCardHeading compact title={title} {...press} onMore={() => onMore(video)} />
      <View style={styles.author}>
        <Avatar name={name} picture={author ? author.picture || avatarByName(name) : undefined} size={24} />
        <AppText variant="caption" weight="semibold" numberOfLines={1} style={styles.name}>
          {name}
        </AppText>
      </View>
      <AppText variant="tiny" color="secondaryText" numberOfLines={1}>
        {facts.filter(Boolean).join(' • ')}
      </AppText>
    </Tap>
  );
});

const styles = StyleSheet.create({
  thumbnail: { ...videoThumbnailStyle, marginBottom: 8, alignItems: 'center', justifyContent: 'center' },
  author: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 2, marginBottom: 4 },
  name: { flex: 1 },
});
