import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { type HostInstance, View } from 'react-native';
import type * as Native from './RowCell';
import { moveIntoOrder } from './rowOrder';

/** Firefox and Safari lack it. */
const hasReadingFlow = CSS.supports('reading-flow', 'source-order');

/** `index.html` keeps what has the focus in such a row clear of the bars that lie over a list. */
const marked: object = { dataSet: { row: true } };

/** Reused rows stand in the document in any order. This tells the Tab key and screen readers the order on the screen. */
export const RowCell: typeof Native.RowCell = ({ index, style, ref, ...cell }) => {
  const box = useRef<HostInstance>(null);
  useImperativeHandle(ref, () => box.current as HostInstance, []);
  useLayoutEffect(() => {
    const element: unknown = box.current;
    if (!(element instanceof HTMLElement)) return;
    if (hasReadingFlow) element.parentElement?.style.setProperty('reading-flow', 'source-order');
    else moveIntoOrder(element, index);
  }, [index]);
  const order: object = { readingOrder: `${index}` };
  return <View {...cell} {...marked} ref={box} style={[style, order]} />;
};

/** A sheet finds its first and last stop of the Tab key in the document's order. */
export const SheetRowCell: typeof Native.SheetRowCell = hasReadingFlow ? undefined : RowCell;
