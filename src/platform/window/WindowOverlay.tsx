import { type PropsWithChildren, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useStore } from '@/state/Store';
import { announce } from './announce';
import { isPickerOpen } from './isPickerOpen';

export type WindowOverlayProps = PropsWithChildren<{
  /** Keeps screen readers within it, as a dialog does. */
  modal?: boolean;
  /** What it is, for a dialog: pass it translated. Android says it, an iPhone's reader goes into the dialog by itself. */
  label?: string;
}>;

/** Renders above all pages, including iOS modal pages, which are native windows of their own. */
export const WindowOverlay = process.env.EXPO_OS === 'ios' ? OwnLayer : Children;

function OwnLayer({ modal = false, children }: WindowOverlayProps) {
  // It would lie above the system's picker too, and hide it.
  const isAside = useStore(isPickerOpen);
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={modal && !isAside}>
      <View
        // Otherwise its children would be moved to other native views, and a text field would lose its focus.
        collapsable={false}
        pointerEvents={isAside ? 'none' : 'box-none'}
        style={[styles.fill, isAside && styles.aside]}
      >
        {children}
      </View>
    </FullWindowOverlay>
  );
}

function Children({ label, children }: WindowOverlayProps): ReactNode {
  useEffect(() => {
    if (label) announce(label);
  }, [label]);
  return children;
}

const styles = StyleSheet.create({ fill: { position: 'absolute', inset: 0 }, aside: { opacity: 0 } });
