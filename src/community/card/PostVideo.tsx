/*
 * Draws a video's thumbnail at 16:9 with a play badge in the middle, a view count at the lower
 * left and a duration chip. It holds no player and no press handler.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { DurationChip } from '@/widgets/video-card/VideoThumbnail';
import { formatVotes } from '../counts';
import { cardStyles } from './cardStyles';

interface PostVideoProps {
  /**
   * May be missing: the tile then shows its field colour, since the picture's fallback is null.
   */
  thumbnail?: string;
  /** In seconds. */
  duration?: number;
  views?: number;
}

/** The still tile of a video post. */
export function PostVideo({ thumbnail, duration, views = 0 }: PostVideoProps) {
  const { theme } = useTheme();
  // The thumbnail fills the tile absolutely and comes first, so the badges lie on top of it.
  return (
    <View style={[cardStyles.centred, styles.tile, { backgroundColor: theme.field }]}>
      <Picture source={thumbnail} fallback={null} style={StyleSheet.absoluteFill} />
      <View style={[cardStyles.centred, styles.play]}>
        <Icon name="play" size={26} color={ON_FILL} />
      </View>
      <View style={[cardStyles.line, styles.views]}>
        <Icon name="eye-outline" size={13} color={ON_FILL} />
        <AppText variant="tiny" weight="bold" color="onFill">
          {formatVotes(views)}
        </AppText>
      </View>
      <DurationChip seconds={duration} />
    </View>
  );
}

/**
 * The badge's left padding of 3 moves the centre of its content from 28 to 29.5, so the icon sits
 * 1.5 right of the middle.
 */
const styles = StyleSheet.create({
  tile: { width: '100%', aspectRatio: 16 / 9 },
  play: { width: 56, height: 56, paddingLeft: 3, borderRadius: 28, backgroundColor: SCRIM },
  views: {
    position: 'absolute',
    left: 8,
    bottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 5,
    backgroundColor: SCRIM,
  },
});
