import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { type HostInstance, View } from 'react-native';
import type * as Native from './RowCell';

/** `index.html` keeps what has the focus in such a row clear of the bars that lie over a list. */
const marked: object = { dataSet: { row: true } };

/** Reused rows stand in the document in any order. This tells the Tab key and screen readers the order on the screen. */
export const RowCell: typeof Native.RowCell = ({ index, style, ref, ...cell }) => {
  const box = useRef<HostInstance>(null);
  useImperativeHandle(ref, () => box.current as HostInstance, []);
  useLayoutEffect(() => {
    const element: unknown = box.current;
    if (element instanceof HTMLElement) element.parentElement?.style.setProperty('reading-flow', 'source-order');
  }, []);
  const order: object = { readingOrder: `${index}` };
  return <View {...cell} {...marked} ref={box} style={[style, order]} />;
};
