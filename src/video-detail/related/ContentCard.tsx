/*
 * Draws one fixed-width card for a related video: a picture with a play badge, a heading with an
 * options button, and the view count when it is above zero. The picture and the heading share one
 * press object, so both open the same page and report the same id. The card's width plus its gap
 * is exported, because the row that lists the cards computes their positions from it instead of
 * measuring them.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { countOf } from '@/records/fields';
import { COVERS, coverOf, TITLES, titleOf } from '@/records/readers';
import type { VideoRecord } from '@/records/video';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { LABEL_BACKGROUND, videoThumbnailStyle } from '@/widgets/video-card/cardStyles';
import { videoPage } from '@/widgets/video-card/homeItem';
import { VideoCardHeading } from '@/widgets/video-card/VideoCardHeading';
import { PICTURE_TAP } from '@/widgets/video-card/VideoThumbnail';
import { openVideoOptions } from '@/widgets/video-options/openVideoOptions';

const WIDTH = 170;
const GAP = 12;
/**
 * 170 + 12 = 182. The gap is the right margin of every card, the last one included, so this must
 * stay equal to what styles.card takes up or the row scrolls to wrong offsets.
 */
export const CARD_EXTENT = WIDTH + GAP;

interface ContentCardProps {
  video: VideoRecord;
  onPressVideo: (id: string) => void;
}

export const ContentCard = memo(function ContentCard({ video, onPressVideo }: ContentCardProps) {
  // The texts below come from plain calls made while rendering, and memo would keep the old ones;
  // this subscription redraws the card when the language changes.
  useUiLanguage();
  const { theme } = useTheme();
  // With || an empty title falls back to the label as well, not just a missing one.
  const title = titleOf(video, TITLES.related) || uiText('Video');
  // viewCount is read only when views is null or undefined: a views of 0 wins over a viewCount of
  // 50.
  const views = countOf(video.views ?? video.viewCount);
  const press = { href: videoPage(video), onPress: () => onPressVideo(video.id) };
  return (
    <View testID="related-video" style={styles.card}>
      <Tap
        {...PICTURE_TAP}
        {...press}
        pressedStyle={styles.pressed}
        style={[styles.frame, { backgroundColor: theme.field }]}
      >
        <Picture
          source={coverOf(video, COVERS.related)}
          fallback={<Icon name="image-outline" size={28} color={theme.secondaryText} />}
          style={StyleSheet.absoluteFill}
        />
        <View style={styles.badge}>
          <Icon name="play" size={14} color={ON_FILL} />
        </View>
      </Tap>
      <VideoCardHeading compact title={title} {...press} onMore={() => openVideoOptions(video)} />
      {views > 0 && (
        <View style={styles.views}>
          <Icon name="eye-outline" size={13} color={theme.secondaryText} />
          <AppText variant="caption" color="secondaryText">
            {viewsText(Math.floor(views))}
          </AppText>
        </View>
      )}
    </View>
  );
});

/**
 * The frame's ratio is WIDTH / 98, so a frame as wide as the card is 98 high. In the badge, the
 * left padding of 2 moves the play icon 1 to the right of the circle's centre.
 */
const styles = StyleSheet.create({
  card: { width: WIDTH, marginRight: GAP },
  frame: {
    ...videoThumbnailStyle,
    aspectRatio: WIDTH / 98,
    marginBottom: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.72 },
  badge: {
    position: 'absolute',
    right: 7,
    bottom: 7,
    width: 30,
    height: 30,
    paddingLeft: 2,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: LABEL_BACKGROUND,
  },
  views: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
