import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

type Listener = (drag?: NativeSyntheticEvent<NativeScrollEvent>) => void;

/**
 * Properties of a scroll view that call back whenever a person begins to scroll it. A browser doesn't tell where the
 * list is then, nor when the finger leaves it.
 */
export function onPersonScroll(listener: Listener): Pick<ScrollViewProps, 'onScrollBeginDrag'> {
  return { onScrollBeginDrag: listener };
}
