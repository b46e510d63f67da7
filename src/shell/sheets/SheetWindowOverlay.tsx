import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { WindowOverlay, type WindowOverlayProps } from '@/platform/window/WindowOverlay';

/** Holds a sheet above everything else on the screen. Touches beside the sheet reach what lies below. */
export function SheetWindowOverlay({ children, ...overlay }: WindowOverlayProps) {
  return (
    <WindowOverlay {...overlay}>
      <GestureHandlerRootView pointerEvents="box-none" style={[styles.fill, styles.top]}>
        <View pointerEvents="box-none" style={styles.fill}>
          {children}
        </View>
      </GestureHandlerRootView>
    </WindowOverlay>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0 },
  top: { zIndex: 100000, elevation: 100000 },
});
