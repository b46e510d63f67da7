/*
 * Draws a thumbnail that fills its frame, with either the live badge or the length on top. The
 * live flag wins: a live video shows no length, even when it has one.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { firstDisplayImage } from '@/records/displayImage';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { COVER_BACKGROUND, LIVE_BACKGROUND, videoThumbnailStyle } from '@/widgets/video-card/cardStyles';
import { DurationChip } from '@/widgets/video-card/VideoThumbnail';

interface Props {
  video: { thumbnail?: string; duration?: number; isLive?: boolean };
  /**
   * These are also the names of the corner styles below, looked up by this value, so another
   * corner needs a style of the same name.
   */
  liveBadge: 'topLeft' | 'bottomRight';
  style?: StyleProp<ViewStyle>;
}

/** The picture of a recommended video, with its length or the live badge. */
export function SuggestionCover({ video: { thumbnail, duration, isLive }, liveBadge, style }: Props) {
  // The caller's style comes last and so overrides the shared one, as the width of 124 in
  // VideoSuggestions does.
  return (
    <View style={[styles.cover, style]}>
      <Picture source={firstDisplayImage(thumbnail)} style={StyleSheet.absoluteFill} />
      {isLive ? (
        <View style={[styles.live, styles[liveBadge]]}>
          <AppText phrase="EN VIVO" variant="tiny" weight="bold" color="onFill" />
        </View>
      ) : (
        <DurationChip seconds={duration} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...videoThumbnailStyle, backgroundColor: COVER_BACKGROUND },
  live: {
    position: 'absolute',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 5,
    backgroundColor: LIVE_BACKGROUND,
  },
  topLeft: { top: 8, left: 8 },
  bottomRight: { bottom: 8, right: 8 },
});
