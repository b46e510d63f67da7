import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface SideArrowsProps {
  /** Each press leads to the next page, not on by most of the width. */
  isPager?: boolean;
  /** Of the frame around the scroller, which fills it. */
  style: StyleProp<ViewStyle>;
  /** What scrolls sideways. */
  children: ReactElement;
}

/** Lays arrows for the mouse over the ends of a scroller. Browsers only. */
export function SideArrows({ children }: SideArrowsProps): ReactElement {
  return children;
}
