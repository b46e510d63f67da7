import type { Ref } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps } from 'react-native';
import { hasMouse } from '@/platform/input/mouse';
import { SideArrows } from './SideArrows';

/** For the rule in `index.html` that keeps a quick swipe in a browser from skipping pages. Phones ignore it. */
const PAGES: object = { dataSet: { pages: true } };

interface SideScrollerProps extends ScrollViewProps {
  ref?: Ref<ScrollViewInstance>;
}

/**
 * Whatever scrolls sideways: rails, tabs and chips, or pictures with `pagingEnabled`. Where the main pointer is a mouse,
 * an arrow at each end leads on.
 */
export function SideScroller({ style, ...props }: SideScrollerProps) {
  const scroller = {
    horizontal: true,
    showsHorizontalScrollIndicator: false,
    ...(props.pagingEnabled && PAGES),
    ...props,
  };
  if (!hasMouse()) return <ScrollView {...scroller} style={style} />;
  return (
    <SideArrows isPager={props.pagingEnabled} style={style}>
      <ScrollView {...scroller} />
    </SideArrows>
  );
}

/** The `renderScrollComponent` of a horizontal `FlatList`. */
export const renderSideScroller = (props: ScrollViewProps) => <SideScroller {...props} />;
