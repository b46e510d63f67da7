import type { ReactNode, Ref } from 'react';
import {
  type HostInstance,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useHitArea } from './hitArea';
import { useWorking } from './useWorking';

export interface TapProps
  extends Omit<PressableProps, 'onPress' | 'style' | 'children' | 'disabled' | 'hitSlop' | 'ref'> {
  /** What a screen reader says, as it is: pass it translated. */
  label: string;
  /** May return a promise: until it settles, further presses do nothing. */
  onPress?: () => unknown;
  busy?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Replaces the usual fading while pressed. */
  pressedStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<HostInstance>;
}

/** The one pressable of the app: spoken, at least 44 points to touch, visibly pressed, deaf while it works. */
export function Tap({
  label,
  onPress,
  busy = false,
  disabled = false,
  style,
  pressedStyle,
  children,
  ...rest
}: TapProps) {
  const { working, run } = useWorking(onPress);
  const { pressable, area } = useHitArea(rest.onLayout);
  const atWork = busy || working;
  return (
    <Pressable
      role="button"
      {...rest}
      {...pressable}
      aria-label={label}
      aria-busy={atWork}
      aria-disabled={disabled || atWork}
      disabled={disabled}
      onPress={atWork ? undefined : run}
      style={({ pressed }) => [style, pressed && !atWork && (pressedStyle ?? styles.pressed)]}
    >
      {area}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.65 },
});
