import { useId, useLayoutEffect } from 'react';
import { useStore } from '@/state/Store';
import { addSheetHost, CoveredContext, sheetLayers } from './sheetLayers';

/**
 * Draws the open sheets of a window. It stands beside the content of the window, not around it, and inside the
 * providers that sheets may need: a sheet sees the contexts of this place, not those of the screen that opened it.
 */
export function SheetHost() {
  const host = useId();
  useLayoutEffect(() => addSheetHost(host), [host]);
  const layers = useStore(sheetLayers).filter((layer) => layer.host === host);
  const topmost = layers.findLastIndex(({ isModal }) => isModal);
  return layers.map(({ id, node }, place) => (
    <CoveredContext key={id} value={place < topmost}>
      {node}
    </CoveredContext>
  ));
}
