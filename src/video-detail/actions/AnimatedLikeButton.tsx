import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { actionStyles } from './ActionButton';

interface AnimatedLikeButtonProps {
  liked: boolean;
  likeCount: number;
  onLike: () => unknown;
}

/** The heart, which pops at every press. */
export function AnimatedLikeButton({ liked, likeCount, onLike }: AnimatedLikeButtonProps) {
  const { theme } = useTheme();
  const [scale] = useState(() => new Animated.Value(1));
  const color = liked ? 'accent' : 'text';
  const press = () => {
    scale.setValue(1);
    Animated.sequence([
      Animated.spring(scale, { toValue: 1.18, speed: 30, bounciness: 8, useNativeDriver: NATIVE_DRIVER }),
      Animated.spring(scale, { toValue: 1, speed: 24, bounciness: 6, useNativeDriver: NATIVE_DRIVER }),
    ]).start();
    return onLike();
  };
  return (
    <Tap
      testID="video-action-like"
      label={uiText('Me gusta')}
      shows={likeCount}
      aria-pressed={liked}
      onPress={press}
      style={[actionStyles.button, { backgroundColor: liked ? theme.accentTint : theme.field }]}
    >
      <Animated.View style={{ transform: [{ scale }] }}>
        <Icon name={liked ? 'heart' : 'heart-outline'} size={21} color={theme[color]} />
      </Animated.View>
      <AppText variant="note" weight="semibold" color={color} style={styles.count}>
        {likeCount}
      </AppText>
    </Tap>
  );
}

const styles = StyleSheet.create({ count: { fontVariant: ['tabular-nums'] } });
