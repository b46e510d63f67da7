import { BottomSheetModal, BottomSheetModalProvider } from '@gorhom/bottom-sheet';
import { useLayoutEffect, useRef } from 'react';
import { type HostInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Easing } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLatest } from '@/state/useLatest';
import { useDialogFocus } from '../dialogs/useDialogFocus';
import type { SheetProps } from './Sheet';
import { SheetWindowOverlay } from './SheetWindowOverlay';
import { SheetBackdrop, SheetBackground, SheetContent, SheetFooter, SheetHandle, SheetParts } from './sheetParts';

const WIDEST = 640;
// The library's own spring takes three times as long to come to rest.
const MOTION = { duration: 260, easing: Easing.out(Easing.cubic) };

/** An open sheet. It knows nothing about when it opens and closes: its control tells it. */
export function SheetPanel({ sheet, label, snapPoints, scrolls, footer, locked, onClose, children }: SheetProps) {
  const dismiss = () => {
    if (!locked) sheet.close();
  };
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const dialog = useRef<HostInstance>(null);
  const modal = useRef<BottomSheetModal>(null);
  const moving = useRef({ started: false, closeAtStart: false });
  useDialogFocus(
    dialog,
    dismiss,
    undefined,
    // Half open, a sheet ends below the window: neither focus nor wheel would bring its end into sight.
    () => modal.current?.expand(),
  );

  const latestOnClose = useLatest(onClose);
  useLayoutEffect(() => {
    const { current } = modal;
    current?.present();
    sheet.attach({
      close() {
        // Before its first move a sheet doesn't listen.
        if (moving.current.started) current?.dismiss();
        else moving.current.closeAtStart = true;
      },
      snapTo: (index) => current?.snapToIndex(index),
    });
    return () => {
      sheet.finish();
      latestOnClose.current?.();
    };
  }, [sheet]);

  const onMove = () => {
    moving.current.started = true;
    if (moving.current.closeAtStart) modal.current?.dismiss();
    moving.current.closeAtStart = false;
  };
  const side = Math.max(0, (width - WIDEST) / 2);
  return (
    <SheetWindowOverlay>
      <View
        ref={dialog}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        pointerEvents="box-none"
        onAccessibilityEscape={dismiss}
        style={styles.dialog}
      >
        <SheetParts footer={footer} close={dismiss}>
          <BottomSheetModalProvider>
            <BottomSheetModal
              ref={modal}
              snapPoints={snapPoints && [...snapPoints]}
              enableDynamicSizing={!snapPoints}
              enablePanDownToClose={!locked}
              topInset={top + 12}
              accessible={false}
              // The library would call it a slider, and what a slider holds isn't read out.
              accessibilityRole={null}
              accessibilityLabel={null}
              animationConfigs={MOTION}
              keyboardBlurBehavior="restore"
              onAnimate={onMove}
              // Where people reduce motion it appears at once, and tells nothing of its way.
              onChange={onMove}
              onDismiss={sheet.finish}
              backdropComponent={SheetBackdrop}
              handleComponent={SheetHandle}
              footerComponent={footer ? SheetFooter : undefined}
              backgroundComponent={SheetBackground}
              style={{ marginHorizontal: side }}
            >
              {scrolls ? children : <SheetContent>{children}</SheetContent>}
            </BottomSheetModal>
          </BottomSheetModalProvider>
        </SheetParts>
      </View>
    </SheetWindowOverlay>
  );
}

const styles = StyleSheet.create({
  dialog: { position: 'absolute', inset: 0, outlineStyle: 'solid', outlineWidth: 0 },
});
