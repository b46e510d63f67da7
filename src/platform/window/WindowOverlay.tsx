import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { useStore } from '@/state/Store';
import { isPickerOpen } from './isPickerOpen';

type WindowOverlayProps = PropsWithChildren<{
  /** Keeps screen readers within it, as a dialog does. */
  modal?: boolean;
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

function Children({ children }: WindowOverlayProps): ReactNode {
  return children;
}

const styles = StyleSheet.create({ fill: { position: 'absolute', inset: 0 }, aside: { opacity: 0 } });
