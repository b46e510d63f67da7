import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { WindowOverlay } from '@/platform/window/WindowOverlay';

/** Holds a sheet above everything else on the screen. Touches beside the sheet reach what lies below. */
export function SheetWindowOverlay({ modal, children }: { modal: boolean; children: ReactNode }) {
  return (
    <WindowOverlay modal={modal}>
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
