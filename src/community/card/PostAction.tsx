/*
 * Draws an icon button with an optional count, used for the actions below a post. Whether
 * `selected` is given, not its value, decides if the button is a switch whose icon animates. A
 * press starts the animation and calls the handler at once, and neither waits for the other.
 */
import { useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { readReduceMotion } from '@/platform/device/reduceMotion';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { formatNumber } from '../counts';
import { cardStyles } from './cardStyles';

interface PostActionProps {
  icon: IconName;
  label: string;
  count?: number;
  /** Given for a button that switches something on and off. Its icon pops at a press. */
  selected?: boolean;
  disabled?: boolean;
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** One button below a post. */
export function PostAction({ icon, label, count, selected, disabled, onPress, style }: PostActionProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // The initialiser runs once, so one animated value lasts through later renders and a running pop
  // is not lost.
  const [scale] = useState(() => new Animated.Value(1));
  // It doesn't wait for `onPress`: by then the list may have reused the button for another post.
  const press = () => {
    // `false` also counts as given, so the icon pops when switching on and when switching off.
    if (selected !== undefined) void pop(scale);
    onPress();
  };
  const glyph = <Icon name={icon} size={22} color={selected ? theme.accent : theme.text} />;
  // Without a count there is no number, and the spoken label is the translated text alone.
  const shownCount = count === undefined ? undefined : formatNumber(count);
  return (
    <Tap
      label={shownCount ? `${uiText(label)}, ${shownCount}` : uiText(label)}
      aria-pressed={selected}
      disabled={disabled}
      onPress={press}
      style={[cardStyles.line, styles.button, style]}
    >
      {selected === undefined ? glyph : <Animated.View style={{ transform: [{ scale }] }}>{glyph}</Animated.View>}
      {shownCount && (
        <AppText variant="note" weight="semibold" color={selected ? 'accent' : 'secondaryText'}>
          {shownCount}
        </AppText>
      )}
    </Tap>
  );
}

async function pop(scale: Animated.Value): Promise<void> {
  // If the setting can't be read, the failure counts as "not reduced" and the icon still pops.
  if (await readReduceMotion().catch(() => false)) return;
  // An earlier pop may still be running after a quick second press, so each one starts from full
  // size.
  scale.setValue(1);
  // Shrinks to 0.85 in 80 ms, springs to 1.15 and settles at 1, the size the icon has at rest.
  Animated.sequence([
    Animated.timing(scale, { toValue: 0.85, duration: 80, useNativeDriver: NATIVE_DRIVER }),
    Animated.spring(scale, { toValue: 1.15, friction: 4, tension: 180, useNativeDriver: NATIVE_DRIVER }),
    Animated.spring(scale, { toValue: 1, friction: 5, tension: 150, useNativeDriver: NATIVE_DRIVER }),
  ]).start();
}

const styles = StyleSheet.create({ button: { minWidth: 44, minHeight: 44, paddingHorizontal: 11, borderRadius: 16 } });
