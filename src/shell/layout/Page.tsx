import type { ReactNode, Ref } from 'react';
import { type ScrollViewInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from '@/state/Store';
import { ScreenHeader, type ScreenHeaderProps } from '../controls/ScreenHeader';
import { useTheme } from '../theme/useTheme';
import { miniBarTop } from './bottomRoom';
import { FormScroll } from './FormScroll';

interface PageProps extends Partial<ScreenHeaderProps> {
  /** Stands in place of the usual header, which is drawn when there is a `title`. */
  header?: ReactNode;
  /** The content scrolls as a whole, padded, in a column that stays readable on a tablet. Not for a `PagedList`. */
  scrolls?: boolean;
  /** The style of that column. */
  contentStyle?: StyleProp<ViewStyle>;
  scrollRef?: Ref<ScrollViewInstance>;
  /** For pages with a palette of their own. */
  background?: string;
  children: ReactNode;
}

/** The frame of a screen: background, header with a way back, and the content. */
export function Page({
  title,
  header,
  scrolls,
  contentStyle,
  scrollRef,
  background,
  children,
  ...headerProps
}: PageProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: background ?? theme.background }]}>
      {header ?? (title !== undefined && <ScreenHeader title={title} {...headerProps} />)}
      {scrolls ? (
        <ScrollingColumn ref={scrollRef} style={contentStyle}>
          {children}
        </ScrollingColumn>
      ) : (
        children
      )}
    </View>
  );
}

/** The bottom padding of a page outside the tabs: room for the system's bar and the mini player. */
export function usePageBottom(): number {
  return Math.max(useSafeAreaInsets().bottom, useStore(miniBarTop)) + 24;
}

interface ColumnProps {
  ref: Ref<ScrollViewInstance> | undefined;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

function ScrollingColumn({ ref, style, children }: ColumnProps) {
  const paddingBottom = usePageBottom();
  // A page of nothing but text can be scrolled by keyboard only if it takes the focus itself.
  return (
    <FormScroll ref={ref} tabIndex={0} contentContainerStyle={[styles.column, { paddingBottom }, style]}>
      {children}
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { flexGrow: 1, alignSelf: 'center', width: '100%', maxWidth: 760, padding: 16, gap: 16 },
});
