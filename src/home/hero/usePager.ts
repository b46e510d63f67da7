import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useWindowDimensions,
} from 'react-native';
import { useLatest } from '@/state/useLatest';

/** A covered page measures 0 in a browser, and taking changes of one point could make layout loop. */
const isNewSize = (size: number, known = 0) => size > 0 && Math.abs(size - known) > 1;

/** Pages a horizontal scroller whose height follows the slide in view. */
export function usePager(ids: readonly string[]) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [width, setWidth] = useState(useWindowDimensions().width);
  const [page, setPage] = useState(0);
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  const index = Math.max(0, Math.min(page, ids.length - 1));

  // A browser follows the slide that was in view when others come or go. The carousel keeps its page number instead.
  const latestIndex = useLatest(index);
  const order = ids.join(' ');
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new order of the slides moves the scroller too.
  useLayoutEffect(() => {
    // A new scroller stands on its first slide, and moving it would make a browser lay out the unfinished page.
    if (heights.size === 0) return;
    scroller.current?.scrollTo({ x: latestIndex.current * width, animated: false });
  }, [width, order]);

  // A browser reports no end of a swipe, so a page counts as reached when the scroller stands on it.
  const follow = ({ nativeEvent: { contentOffset } }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const nearest = Math.round(contentOffset.x / width);
    if (Math.abs(contentOffset.x - nearest * width) <= 2) setPage(nearest);
  };

  return {
    index,
    width,
    /** Undefined until the slide in view has been measured. */
    height: heights.get(ids[index] ?? ''),
    isMeasured: heights.size > 0,
    scrollerProps: { ref: scroller, onScroll: follow, onMomentumScrollEnd: follow },
    measureWidth: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      if (isNewSize(layout.width, width)) setWidth(layout.width);
    },
    measureSlide: (id: string, { nativeEvent: { layout } }: LayoutChangeEvent) => {
      setHeights((known) => (isNewSize(layout.height, known.get(id)) ? new Map(known).set(id, layout.height) : known));
    },
    rewind: () => setPage(0),
  };
}
