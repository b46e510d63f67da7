import { useState } from 'react';
import { PagedList, type PagedListProps } from './PagedList';

/** In points. */
const TOP = 16;
const NEW_ROWS_SHOW = { disabled: true };
const ROWS_STAY = { disabled: false };

/** A list whose new rows come first. They push the others down only while it is at its top. */
export function LiveList<T>(props: PagedListProps<T>) {
  const [isAtTop, setAtTop] = useState(true);
  return (
    <PagedList
      {...props}
      onScroll={({ nativeEvent }) => setAtTop(nativeEvent.contentOffset.y < TOP)}
      maintainVisibleContentPosition={isAtTop ? NEW_ROWS_SHOW : ROWS_STAY}
    />
  );
}
