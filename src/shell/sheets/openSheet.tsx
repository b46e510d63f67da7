import { type ComponentType, useEffect } from 'react';
import { alerts } from '@/platform/window/alertQueue';
import { useCloseWithPage } from '../controls/useCloseWithPage';
import { isInTopWindow, isLatestSheetTurn, putSheetLayer, removeSheetLayer, takeSheetTurn } from './sheetLayers';
import { loadSheetPanel, type SheetState, showMissingSheet, useSheet } from './useSheet';

/** The props that `openSheet` passes to its component, which hands both to its `Sheet`. */
export interface OpenedSheet {
  sheet: SheetState;
  onClose: () => void;
}

/**
 * Opens a sheet that belongs to the page, not to what was pressed: a row costs nothing for it, and may leave the
 * list meanwhile. Its code arrives with the first press. If another page, window, sheet or alert has opened by
 * then, this one doesn't open any more.
 */
export async function openSheet<Props extends object>(
  load: () => Promise<ComponentType<Props & OpenedSheet>>,
  props: Props,
): Promise<void> {
  const turn = takeSheetTurn();
  const id = `opened ${turn}`;
  const onClose = () => removeSheetLayer(id);
  const isWanted = () => isLatestSheetTurn(turn) && isInTopWindow(id) && alerts.get().waiting.length === 0;
  putSheetLayer(id, <Opened props={props} onClose={onClose} />);
  try {
    const [Content] = await Promise.all([load(), loadSheetPanel()]);
    if (isWanted()) putSheetLayer(id, <Opened Content={Content} props={props} onClose={onClose} />);
    else onClose();
  } catch {
    if (isWanted()) showMissingSheet();
    onClose();
  }
}

interface OpenedProps<Props> {
  /** Missing while its code is on the way. */
  Content?: ComponentType<Props & OpenedSheet>;
  props: Props;
  onClose: () => void;
}

function Opened<Props extends object>({ Content, props, onClose }: OpenedProps<Props>) {
  const sheet = useSheet();
  useCloseWithPage(onClose, !Content);
  useEffect(() => {
    if (Content) sheet.present();
  }, [sheet, Content]);
  // The window may close before the code arrives.
  useEffect(() => onClose, [onClose]);
  return Content && <Content {...props} sheet={sheet} onClose={onClose} />;
}
