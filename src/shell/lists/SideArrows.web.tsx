import { type ComponentType, lazy, Suspense, useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import type { ArrowButtonsProps } from './ArrowButtons';
import type * as Native from './SideArrows';

/** Loaded after the first page. Without a connection there are none. */
const Buttons = lazy<ComponentType<ArrowButtonsProps>>(() =>
  import('./ArrowButtons').then(
    ({ ArrowButtons }) => ({ default: ArrowButtons }),
    () => ({ default: () => null }),
  ),
);

export const SideArrows: typeof Native.SideArrows = ({ isPager, style, children }) => {
  const frame = useRef<HostInstance>(null);
  return (
    <View ref={frame} style={[styles.frame, style]}>
      {children}
      <Suspense fallback={null}>
        <Buttons frame={frame} isPager={isPager} />
      </Suspense>
    </View>
  );
};

const styles = StyleSheet.create({
  // As a scroll view grows and shrinks by itself.
  frame: { flexGrow: 1, flexShrink: 1 },
});
