import {
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetFooter,
  type BottomSheetFooterProps,
} from '@gorhom/bottom-sheet';
import { createContext, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { Extrapolation, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useKeyboardShown } from '@/platform/input/keyboard';
import { FieldInputContext } from '../controls/fieldInput';
import { Tap } from '../controls/Tap';
import { ScrollerContext } from '../lists/scroller';
import { SCRIM } from '../theme/palettes';
import { useTheme } from '../theme/useTheme';
import { FooterContext, SheetScroller } from './SheetScroller';
import { SheetInput } from './sheetInput';

const CloseContext = createContext<() => void>(() => {});

/** The usual content of a sheet: it scrolls once it is higher than the sheet may be. */
export function SheetContent({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const footer = useContext(FooterContext);
  return (
    <SheetScroller contentContainerStyle={[styles.content, { paddingBottom: 16 + (footer ? 0 : bottom) }]}>
      {children}
    </SheetScroller>
  );
}

/** Tells lists, text fields and the footer that they are in a sheet. */
export function SheetParts({ footer, close, children }: { footer: ReactNode; close: () => void; children: ReactNode }) {
  return (
    <FooterContext value={footer}>
      <CloseContext value={close}>
        <ScrollerContext value={SheetScroller}>
          <FieldInputContext value={SheetInput}>{children}</FieldInputContext>
        </ScrollerContext>
      </CloseContext>
    </FooterContext>
  );
}

export function SheetBackdrop({ animatedIndex, style }: BottomSheetBackdropProps) {
  const close = useContext(CloseContext);
  const shade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.value, [-1, 0], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <Animated.View style={[style, styles.shade, shade]}>
      <Tap label={uiText('Cerrar')} onPress={close} tabIndex={-1} pressedStyle={{}} style={styles.fill} />
    </Animated.View>
  );
}

/** Replaces the library's version, which screen readers announce as a slider. */
export function SheetBackground({ style }: BottomSheetBackgroundProps) {
  const { theme } = useTheme();
  return <View style={[style, styles.background, { backgroundColor: theme.card, borderColor: theme.border }]} />;
}

export function SheetHandle() {
  const { theme } = useTheme();
  return (
    <View style={styles.handle}>
      <View style={[styles.grip, { backgroundColor: theme.border }]} />
    </View>
  );
}

export function SheetFooter({ animatedFooterPosition }: BottomSheetFooterProps) {
  const { theme } = useTheme();
  const insets = useSafeAreaInsets();
  const bottom = useKeyboardShown() ? 0 : insets.bottom;
  return (
    <BottomSheetFooter animatedFooterPosition={animatedFooterPosition}>
      <View
        style={[styles.footer, { paddingBottom: bottom + 12, backgroundColor: theme.card, borderColor: theme.border }]}
      >
        {useContext(FooterContext)}
      </View>
    </BottomSheetFooter>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingTop: 4 },
  shade: { backgroundColor: SCRIM },
  fill: { flex: 1 },
  background: { borderTopLeftRadius: 26, borderTopRightRadius: 26, borderWidth: StyleSheet.hairlineWidth },
  handle: { alignItems: 'center', paddingTop: 10, paddingBottom: 12 },
  grip: { width: 40, height: 5, borderRadius: 3 },
  footer: { paddingHorizontal: 16, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
});
