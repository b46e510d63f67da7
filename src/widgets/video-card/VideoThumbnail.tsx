/*
 * Draws the pressable picture of a card, with the media type in one corner and the length in
 * another. The picture fills the frame absolutely and the labels come after it, so they lie on
 * top. Without a picture, an icon on a dark ground takes its place, and the labels stay.
 */
import { StyleSheet, View } from 'react-native';
import { lengthText } from '@/i18n/numbers';
import { countOf } from '@/records/fields';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { LABEL_BACKGROUND, videoThumbnailStyle } from './cardStyles';
import { MediaTypeBadge } from './MediaTypeBadge';

interface VideoThumbnailProps extends Pick<TapProps, 'href' | 'onPress'> {
  /**
   * Missing and empty are treated alike: both lead to the icon.
   */
  picture?: string;
  /** In seconds, as it is stored. */
  duration?: unknown;
  mediaType: 'video' | 'music';
}

/** For the picture of a card: hidden from screen readers and keyboard, because the title below opens the same page. */
export const PICTURE_TAP = { label: '', 'aria-hidden': true, focusable: false, tabIndex: -1 } as const;

/** A card's thumbnail. */
export function VideoThumbnail({ picture, duration, mediaType, ...press }: VideoThumbnailProps) {
  const { theme } = useTheme();
  // `press` holds just `href` and `onPress`, so spreading it after `PICTURE_TAP` leaves the hiding
  // from screen readers and keyboard intact.
  return (
    <Tap
      {...PICTURE_TAP}
      {...press}
      testID="video-card"
      pressedStyle={styles.pressed}
      style={[styles.frame, { backgroundColor: picture ? theme.field : MISSING }]}
    >
      {picture ? (
        <Picture source={picture} transition={0} style={styles.picture} />
      ) : (
        <Icon name="play-circle-outline" size={40} color={ON_FILL} />
      )}
      <MediaTypeBadge type={mediaType} />
      <DurationChip seconds={duration} />
    </Tap>
  );
}

/** Renders nothing when the length is unknown, which records also store as 0. */
export function DurationChip({ seconds }: { seconds: unknown }) {
  // `countOf` only decides whether there is a chip; the text is made from the stored value itself.
  if (!countOf(seconds)) return null;
  return (
    <View pointerEvents="none" style={styles.duration}>
      <AppText variant="tiny" weight="bold" color="onFill" style={styles.durationText}>
        {lengthText(seconds)}
      </AppText>
    </View>
  );
}

/**
 * The same in all themes, unlike the ground behind a picture. It can stand below the component
 * because it is read when a thumbnail is drawn, after the module has run.
 */
const MISSING = '#19191F';

/**
 * The shared style gives the frame its height, 180 for a width of 320, and clips the picture to
 * the rounded corners.
 */
const styles = StyleSheet.create({
  frame: { ...videoThumbnailStyle, width: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.82 },
  picture: { position: 'absolute', inset: 0 },
  duration: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 5,
    backgroundColor: LABEL_BACKGROUND,
  },
  durationText: { fontVariant: ['tabular-nums'] },
});
