import Film from 'lucide-react-native/icons/film';
import Play from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ContentItem } from '@/services/content/contentItem';
import { Tap } from '@/shell/controls/Tap';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { LABEL_BACKGROUND } from '@/widgets/video-card/cardStyles';
import { homeDuration, homeSourceLabel, homeThumbnail, homeTitle, videoPage } from '@/widgets/video-card/homeItem';

interface DiscoveryCardProps {
  video: ContentItem;
  width: number;
  /** Of the cover: width to height. */
  ratio: number;
  isShort: boolean;
  onPress: (video: ContentItem) => void;
}

/** A card of the shorts, sports and clips rails. */
export function DiscoveryCard({ video, width, ratio, isShort, onPress }: DiscoveryCardProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const title = homeTitle(video) || uiText('Video');
  const source = homeSourceLabel(video);
  const duration = homeDuration(video.duration);
  const Placeholder = isShort ? ShortsIcon : Film;
  return (
    <Tap
      label={uiText('Reproducir ') + title}
      namedByContent
      href={videoPage(video)}
      onPress={() => onPress(video)}
      pressedStyle={styles.pressed}
      style={{ width }}
    >
      <View style={[styles.cover, { aspectRatio: ratio, borderColor: theme.border, backgroundColor: theme.field }]}>
        <Picture
          source={homeThumbnail(video)}
          fallback={<Placeholder size={28} color={theme.secondaryText} />}
          style={StyleSheet.absoluteFill}
        />
        {source !== 'Korvex' && (
          <AppText weight="semibold" color="onFill" numberOfLines={1} style={[styles.source, { maxWidth: width - 14 }]}>
            {source}
          </AppText>
        )}
        <View style={styles.play}>
          {isShort ? <ShortsIcon size={15} color={ON_FILL} /> : <Play size={13} color={ON_FILL} fill={ON_FILL} />}
        </View>
        {duration !== '' && (
          <AppText weight="semibold" color="onFill" style={styles.duration}>
            {duration}
          </AppText>
        )}
      </View>
      <AppText variant="callout" weight="semibold" numberOfLines={2} style={styles.title}>
        {title}
      </AppText>
    </Tap>
  );
}

const label = {
  position: 'absolute',
  overflow: 'hidden',
  paddingVertical: 2,
  borderRadius: 5,
  lineHeight: 13,
  backgroundColor: LABEL_BACKGROUND,
} as const;

const styles = StyleSheet.create({
  pressed: { opacity: 0.75 },
  cover: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
  },
  source: { ...label, top: 7, left: 7, paddingHorizontal: 5, fontSize: 9 },
  duration: { ...label, right: 6, bottom: 8, paddingHorizontal: 4, fontSize: 10 },
  play: { position: 'absolute', left: 7, bottom: 7, padding: 5, borderRadius: 8, backgroundColor: '#00000099' },
  title: { marginTop: 9, lineHeight: 19, letterSpacing: -0.2 },
});
