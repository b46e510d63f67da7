import { Fragment, useId, useLayoutEffect, useSyncExternalStore } from 'react';
import { addSheetHost, sheetLayers, subscribeSheetLayers } from './sheetLayers';

/**
 * Draws the open sheets of a window. It stands beside the content of the window, not around it, and inside the
 * providers that sheets may need: a sheet sees the contexts of this place, not those of the screen that opened it.
 */
export function SheetHost() {
  const host = useId();
  useLayoutEffect(() => addSheetHost(host), [host]);
  const layers = useSyncExternalStore(subscribeSheetLayers, sheetLayers, sheetLayers);
  return layers.map((layer) => layer.host === host && <Fragment key={layer.id}>{layer.node}</Fragment>);
}
