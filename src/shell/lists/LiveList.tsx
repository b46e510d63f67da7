import type { FlashListRef } from '@shopify/flash-list';
import { useLayoutEffect, useRef, useState } from 'react';
import { PagedList, type PagedListProps } from './PagedList';
import { useRowsInPlace } from './useRowsInPlace';

/** In points. */
const TOP = 16;

interface Props<T> extends PagedListProps<T> {
  /** What the list is searched for. Another search begins at the top. */
  search?: string;
}

/** A list whose new rows come first. They push the others down only while it is at its top. */
export function LiveList<T>({ search, ...props }: Props<T>) {
  const list = useRef<FlashListRef<T>>(null);
  const { noteTop, maintainVisibleContentPosition } = useRowsInPlace(list);
  const [shown, setShown] = useState(search);
  if (shown !== search) {
    setShown(search);
    noteTop(true);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: the search is what makes it run again.
  useLayoutEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [search]);
  return (
    <PagedList
      {...props}
      ref={list}
      onScroll={({ nativeEvent }) => noteTop(nativeEvent.contentOffset.y < TOP)}
      maintainVisibleContentPosition={maintainVisibleContentPosition}
    />
  );
}
