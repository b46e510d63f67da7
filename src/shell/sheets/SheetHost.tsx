import { Fragment, useId, useLayoutEffect } from 'react';
import { useStore } from '@/state/Store';
import { addSheetHost, sheetLayers } from './sheetLayers';

/**
 * Draws the open sheets of a window. It stands beside the content of the window, not around it, and inside the
 * providers that sheets may need: a sheet sees the contexts of this place, not those of the screen that opened it.
 */
export function SheetHost() {
  const host = useId();
  useLayoutEffect(() => addSheetHost(host), [host]);
  return useStore(sheetLayers).map((layer) => layer.host === host && <Fragment key={layer.id}>{layer.node}</Fragment>);
}
