import { type ComponentType, useEffect } from 'react';
import { putSheetLayer, removeSheetLayer } from './sheetLayers';
import { loadSheetPanel, type SheetState, showMissingSheet, useSheet } from './useSheet';

/** The props that `openSheet` passes to its component, which hands both to its `Sheet`. */
export interface OpenedSheet {
  sheet: SheetState;
  onClose: () => void;
}

let opened = 0;

/**
 * Opens a sheet that belongs to the page, not to what was pressed: a row costs nothing for it, and may leave the
 * list meanwhile. Its code arrives with the first press.
 */
export async function openSheet<Props extends object>(
  load: () => Promise<ComponentType<Props & OpenedSheet>>,
  props: Props,
): Promise<void> {
  try {
    const [Content] = await Promise.all([load(), loadSheetPanel()]);
    opened += 1;
    const id = `opened ${opened}`;
    putSheetLayer(id, <Opened Content={Content} props={props} onClose={() => removeSheetLayer(id)} />);
  } catch {
    showMissingSheet();
  }
}

interface OpenedProps<Props> {
  Content: ComponentType<Props & OpenedSheet>;
  props: Props;
  onClose: () => void;
}

function Opened<Props extends object>({ Content, props, onClose }: OpenedProps<Props>) {
  const sheet = useSheet();
  useEffect(() => sheet.present(), [sheet]);
  return <Content {...props} sheet={sheet} onClose={onClose} />;
}
