import type { ScrollViewInstance, ScrollViewProps, ViewStyle } from 'react-native';

/** Makes a vertical scroll view move one page per swipe. */
export function pagingProps(pageHeight: number): ScrollViewProps {
  return { snapToInterval: pageHeight, decelerationRate: 'fast', disableIntervalMomentum: true };
}

/** For each page, and for what follows the last one. */
export const snapStyles: Record<'start' | 'end', ViewStyle> = { start: {}, end: {} };

/** Reports a turn of the mouse wheel or an arrow key as one step. Phones have neither. Returns the function that stops it. */
export function onPageTurn(_view: ScrollViewInstance, _turn: (step: 1 | -1) => void): () => void {
  return () => {};
}
