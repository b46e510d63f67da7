import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Film from 'lucide-react-native/icons/film';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ContentItem } from '@/services/content/contentItem';
import { isKorvexContent } from '@/services/content/contentKinds';
import { Tap } from '@/shell/controls/Tap';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { LABEL_BACKGROUND, videoThumbnailStyle } from '@/widgets/video-card/cardStyles';
import { homeDuration, homeThumbnail, homeTitle, videoPage } from '@/widgets/video-card/homeItem';
import { PICTURE_TAP } from '@/widgets/video-card/VideoThumbnail';

interface HeroProps {
  video: ContentItem;
  onPress: (video: ContentItem) => void;
  onMore?: (video: ContentItem) => void;
}

/** A video as a slide of the carousel. */
export const HomeDiscoveryHero = memo(function HomeDiscoveryHero({ video, onPress, onMore }: HeroProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const title = homeTitle(video) || uiText('Video');
  const duration = homeDuration(video.duration);
  const press = { href: videoPage(video), onPress: () => onPress(video) };
  return (
    <View style={styles.slide}>
      <Tap {...PICTURE_TAP} {...press} testID={isKorvexContent(video) ? 'video-card' : undefined}>
        <View style={[styles.cover, { borderColor: theme.border, backgroundColor: theme.field }]}>
          <Picture
            source={homeThumbnail(video)}
            fallback={<Film size={38} color={theme.secondaryText} />}
            style={StyleSheet.absoluteFill}
          />
          {duration !== '' && (
            <AppText variant="tiny" weight="semibold" color="onFill" style={styles.duration}>
              {duration}
            </AppText>
          )}
        </View>
      </Tap>
      <Tap label={uiText('Reproducir ') + title} {...press}>
        <AppText weight="semibold" numberOfLines={2} style={styles.title}>
          {title}
        </AppText>
      </Tap>
      {onMore && (
        <Tap label={uiText('Opciones de video')} onPress={() => onMore(video)} style={styles.options}>
          <Ellipsis size={20} color={ON_FILL} />
        </Tap>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  slide: { marginHorizontal: 18, marginTop: 20, marginBottom: 8 },
  cover: {
    ...videoThumbnailStyle,
    width: '100%',
    // Keeps the cap on the height from narrowing the cover too.
    minWidth: '100%',
    maxHeight: 440,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
  },
  duration: {
    position: 'absolute',
    right: 10,
    bottom: 10,
    overflow: 'hidden',
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 5,
    backgroundColor: LABEL_BACKGROUND,
  },
  options: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#00000066',
  },
  title: { marginTop: 12, fontSize: 16, lineHeight: 22, letterSpacing: -0.2 },
});
