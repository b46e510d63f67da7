/*
 * Draws one video of the trending grid: its picture with a category chip, a play mark and the view
 * count on top, then the title and a footer line. A tap on the card opens the video's page by its
 * id. The chip's colours are chosen from the stored category, before that is translated for
 * display. The component is memoised, so a parent's render with the same video object doesn't draw
 * it again.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shortCount, viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { displayImageUri } from '@/records/displayImage';
import { firstPresent } from '@/records/fields';
import type { VideoRecord } from '@/records/video';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, STAGE, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { videoThumbnailStyle, videoTitleStyles } from '@/widgets/video-card/cardStyles';

/**
 * The first match wins, so "Gaming Music" gets the music colours. Case is ignored and a part of
 * the text is enough: "Música urbana" matches too, while an empty category falls through to amber.
 */
function chipColors(category: string): { fill: string; text: string } {
  if (/m[uú]sica|music/i.test(category)) return { fill: VESK_PRIMARY, text: ON_FILL };
  if (/gaming/i.test(category)) return { fill: '#2563EB', text: ON_FILL };
  // White can't be read on amber.
  return { fill: '#F59E0B', text: '#1F1300' };
}

export const TrendingCard = memo(function TrendingCard({ video }: { video: VideoRecord }) {
  // Called for its effect alone. The texts below come from plain uiText calls, which can't make a
  // memoised card render again.
  useUiLanguage();
  const { theme } = useTheme();
  // The title is read from the record's `text`. An empty result is falsy, so the translated
  // placeholder steps in.
  const title = firstPresent(video.text) || uiText('Sin título');
  const category = firstPresent(video.category);
  const chip = chipColors(category);
  // The short form is for the eye; the label of the card gets its count from viewsText instead.
  const views = shortCount(video.views);
  return (
    <Tap
      label={`${title}, ${viewsText(video.views)}`}
      namedByContent
      href={{ pathname: '/video/[id]', params: { id: video.id } }}
    >
      <View style={styles.image}>
        <Picture source={displayImageUri(video.thumbnail)} style={StyleSheet.absoluteFill} />
        <LinearGradient colors={['transparent', SCRIM]} style={styles.shade} />
        <View style={[styles.chip, { backgroundColor: chip.fill }]}>
          <AppText variant="tiny" weight="bold" numberOfLines={1} style={{ color: chip.text }}>
            {uiText(category || 'Viral')}
          </AppText>
        </View>
        <View style={styles.play}>
          <Icon name="play" size={20} color={ON_FILL} />
        </View>
        <View style={styles.views}>
          <Icon name="eye-outline" size={13} color={ON_FILL} />
          <AppText variant="tiny" weight="bold" color="onFill">
            {views}
          </AppText>
        </View>
      </View>
      <AppText numberOfLines={2} style={videoTitleStyles.compact}>
        {title}
      </AppText>
      <View style={styles.footer}>
        <AppText phrase="Trending now" variant="caption" color="secondaryText" />
        <Icon name="ellipsis-vertical" size={15} color={theme.secondaryText} />
      </View>
    </Tap>
  );
});

/**
 * Without `as const`, `position` would widen to string and no longer fit the style types.
 */
const pill = { position: 'absolute', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 11 } as const;

/**
 * The image box clips the picture and the shade to its rounded corners. Its centring places the
 * play mark, whereas both pills are absolute and keep to their corners.
 */
const styles = StyleSheet.create({
  image: {
    height: 240,
    marginBottom: 8,
    borderRadius: videoThumbnailStyle.borderRadius,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STAGE,
  },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 100 },
  chip: { ...pill, top: 8, left: 8, maxWidth: '85%' },
  play: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SCRIM,
  },
  views: { ...pill, right: 8, bottom: 8, flexDirection: 'row', alignItems: 'center', gap: 4, backgroundColor: SCRIM },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 4 },
});
