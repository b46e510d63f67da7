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

/** Renders an open sheet. `useSheet` decides when it opens and closes. */
export function SheetPanel({ sheet, label, snapPoints, scrolls, footer, locked, onClose, children }: SheetProps) {
  const dismiss = () => {
    if (!locked) sheet.close();
  };
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const dialog = useRef<HostInstance>(null);
  const modal = useRef<BottomSheetModal>(null);
  const moving = useRef({ presented: false, started: false, closeAtStart: false });
  useDialogFocus(
    dialog,
    dismiss,
    undefined,
    // A half-open sheet extends below the window, where neither focus nor wheel could reach its end.
    () => modal.current?.expand(),
  );

  const latestOnClose = useLatest(onClose);
  useLayoutEffect(() => {
    const { current } = modal;
    sheet.attach({
      close() {
        // The library ignores `dismiss` until the opening animation has started.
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

  // Presented before its room is measured, the library computes a height that is no number, and never recovers.
  const present = () => {
    if (!moving.current.presented) modal.current?.present();
    moving.current.presented = true;
  };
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
        onLayout={present}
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
              // The library's default role is "slider", whose content screen readers skip.
              accessibilityRole={null}
              accessibilityLabel={null}
              animationConfigs={MOTION}
              keyboardBlurBehavior="restore"
              onAnimate={onMove}
              // With reduced motion there is no animation, and `onAnimate` is never called.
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
