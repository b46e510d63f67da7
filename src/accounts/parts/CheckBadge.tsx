/*
 * Draws a round check mark that grows or shrinks as `shown` changes, by scaling alone.
 */
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Icon } from '@/shell/icons/Icon';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';

/** Pops up on what is selected, and keeps its room on what is not. */
export function CheckBadge({ shown, size }: { shown: boolean; size: number }) {
  // Half the size as radius makes a circle. The icon takes 70 percent of it: 12.6 for a size of
  // 18.
  const box = { width: size, height: size, borderRadius: size / 2 };
  return (
    <Animated.View style={[styles.badge, POP, box, { transform: [{ scale: shown ? 1 : 0 }] }]}>
      <Icon name="checkmark" size={size * 0.7} color={ON_FILL} />
    </Animated.View>
  );
}

/**
 * Names the transform alone, so a change of size is not animated.
 */
const POP = { transitionProperty: 'transform', transitionDuration: 180, transitionTimingFunction: 'ease-out' } as const;

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
});
