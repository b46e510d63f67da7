import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useState } from 'react';

const ROWS_STAY = { disabled: false };
const NEW_ROWS_SHOW = { disabled: true };

/** For lists whose new rows come first: at the top they show at once, further down they leave the others in their place. */
export function useRowsInPlace<T>(list: RefObject<FlashListRef<T> | null>) {
  const [isAtTop, setAtTop] = useState(true);
  return {
    maintainVisibleContentPosition: isAtTop ? NEW_ROWS_SHOW : ROWS_STAY,
    /** To be called at every scroll. */
    noteTop(isNowAtTop: boolean): void {
      // The list still holds the row that it kept in place last. Without this it would first jump there, past all new rows.
      if (isAtTop && !isNowAtTop) list.current?.prepareForLayoutAnimationRender();
      setAtTop(isNowAtTop);
    },
  };
}
