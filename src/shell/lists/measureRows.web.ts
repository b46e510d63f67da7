/*
 * Takes the place of FlashList's own measuring in a browser: `metro.config.cjs` puts it there.
 *
 * A page that another one covers has `display: none`, so everything in it measures 0. The list would conclude that all
 * its rows fit on the screen, and render every one of them. Here a covered list keeps the sizes that it had.
 */
import * as own from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';

export const { areDimensionsEqual, areDimensionsNotEqual, roundOffPixel } = own;

const isCovered = (element: Element) => element.getClientRects().length === 0;

function keptWhileCovered<Rest extends unknown[], Size>(measure: (element: Element, ...rest: Rest) => Size) {
  const sizes = new WeakMap<Element, Size>();
  return (element: Element, ...rest: Rest): Size => {
    const size = (isCovered(element) ? sizes.get(element) : undefined) ?? measure(element, ...rest);
    sizes.set(element, size);
    return size;
  };
}

export const measureParentSize = keptWhileCovered(own.measureParentSize);
export const measureFirstChildLayout = keptWhileCovered(own.measureFirstChildLayout);

export const measureItemLayout: typeof own.measureItemLayout = (row, known) =>
  known && isCovered(row)
    ? { x: 0, y: 0, width: known.width, height: known.height }
    : own.measureItemLayout(row, known);
