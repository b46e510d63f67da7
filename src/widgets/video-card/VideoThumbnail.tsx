import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { videoThumbnailStyle } from './cardStyles';
import { MediaTypeBadge } from './MediaTypeBadge';

interface VideoThumbnailProps {
  id: string;
  picture?: string;
  duration: string;
  mediaType: 'video' | 'music';
  onPress: () => unknown;
}

/** The title below does the same: this one is for fingers, not for screen readers and keys. */
export function VideoThumbnail({ id, picture, duration, mediaType, onPress }: VideoThumbnailProps) {
  const { theme } = useTheme();
  return (
    <Tap
      testID="video-card"
      label=""
      aria-hidden
      focusable={false}
      tabIndex={-1}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.frame, { backgroundColor: picture ? theme.field : MISSING }]}
    >
      {picture ? (
        <Image source={picture} recyclingKey={id} cachePolicy="memory-disk" contentFit="cover" style={styles.picture} />
      ) : (
        <Icon name="play-circle-outline" size={40} color="#FFFFFF" />
      )}
      <MediaTypeBadge type={mediaType} />
      <DurationChip text={duration} />
    </Tap>
  );
}

export function DurationChip({ text }: { text: string }) {
  if (!text) return null;
  return (
    <View pointerEvents="none" style={styles.duration}>
      <Text style={styles.durationText}>{text}</Text>
    </View>
  );
}

const MISSING = '#19191F';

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
    backgroundColor: 'rgba(0, 0, 0, 0.76)',
  },
  durationText: { color: '#FFFFFF', fontSize: 11, lineHeight: 15, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
