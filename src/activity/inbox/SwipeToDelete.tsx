import { type ReactNode, useMemo, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { isZoomedIn, sideDragArea } from '@/platform/input/sideDrag';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { useLatest } from '@/state/useLatest';

const ACTION_WIDTH = 92;
const STAYS_OPEN_FROM = 45;
/** The row moves at half the finger's speed. */
const FRICTION = 2;
const SLOP = 10;

/** A row that is dragged to the left to uncover "Eliminar". The keyboard's focus uncovers it too. */
export function SwipeToDelete({ onDelete, children }: { onDelete: () => void; children: ReactNode }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { uncovered, isCovered, settle, panHandlers } = useSwipe();
  const opacity = uncovered.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <View style={styles.frame} {...sideDragArea} {...panHandlers}>
      <Animated.View
        style={[
          styles.row,
          { backgroundColor: theme.background, transform: [{ translateX: Animated.multiply(uncovered, -1) }] },
        ]}
      >
        {children}
        {/* Takes the click that ends a drag by mouse, and the tap that closes the row. */}
        {!isCovered && (
          <Pressable aria-hidden tabIndex={-1} onPress={() => settle(false)} style={StyleSheet.absoluteFill} />
        )}
      </Animated.View>
      <Animated.View style={[styles.behind, { opacity }]}>
        <Tap
          label={uiText('Eliminar')}
          onPress={onDelete}
          onFocus={() => settle(true)}
          onBlur={() => settle(false)}
          style={styles.action}
        >
          <Icon name="trash-outline" size={22} color={ON_FILL} />
          <AppText phrase="Eliminar" variant="caption" weight="bold" color="onFill" numberOfLines={1} />
        </Tap>
      </Animated.View>
    </View>
  );
}

function useSwipe() {
  const [uncovered] = useState(() => new Animated.Value(0));
  const [rest, setRest] = useState(0);
  const [isDragged, setIsDragged] = useState(false);
  const start = useLatest(rest);

  const gesture = useMemo(() => {
    const widthAt = (dx: number) => Math.min(Math.max(start.current - dx / FRICTION, 0), ACTION_WIDTH);
    const settle = (isOpen: boolean) => {
      const toValue = isOpen ? ACTION_WIDTH : 0;
      setRest(toValue);
      setIsDragged(false);
      Animated.timing(uncovered, { toValue, duration: 160, useNativeDriver: NATIVE_DRIVER }).start();
    };
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        Math.abs(dx) > SLOP && Math.abs(dx) > 2 * Math.abs(dy) && !isZoomedIn(),
      onPanResponderGrant: () => setIsDragged(true),
      onPanResponderMove: (_, { dx }) => uncovered.setValue(widthAt(dx)),
      onPanResponderRelease: (_, { dx }) => settle(widthAt(dx) > STAYS_OPEN_FROM),
      onPanResponderTerminationRequest: () => false,
      onPanResponderTerminate: () => settle(false),
    });
    return { settle, panHandlers };
  }, [uncovered]);

  return { ...gesture, uncovered, isCovered: rest === 0 && !isDragged };
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', userSelect: 'none' },
  row: { zIndex: 1 },
  behind: { position: 'absolute', top: 0, right: 0, bottom: 0, width: ACTION_WIDTH, backgroundColor: '#EF4444' },
  action: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
});
