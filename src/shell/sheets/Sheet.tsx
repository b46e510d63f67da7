import { type ReactNode, useEffect, useId, useLayoutEffect } from 'react';
import { useStore } from '@/state/Store';
import { useLatest } from '@/state/useLatest';
import { useCloseWithPage } from '../controls/useCloseWithPage';
import { putSheetLayer, removeSheetLayer } from './sheetLayers';
import { loadSheetPanel, type SheetState } from './useSheet';

export interface SheetProps {
  /** From `useSheet`: presents and closes this sheet. */
  sheet: SheetState;
  /** What a screen reader calls the sheet. Pass it translated. */
  label: string;
  /** Heights in points or per cent, the lowest first. Without them the sheet is as high as its content. */
  snapPoints?: readonly (number | `${number}%`)[];
  /** The content scrolls by itself, such as a `PagedList`. Needs snap points. */
  scrolls?: boolean;
  /** Stays at the lower edge, above the keyboard. */
  footer?: ReactNode;
  /** Has no backdrop: the user goes on with what lies beside it. */
  modeless?: boolean;
  /** While it works: only the code can close it, not a pull, the backdrop, Escape or the back button. */
  locked?: boolean;
  /** The sheet has gone, however it was closed. Also called when its code doesn't arrive. */
  onClose?: () => void;
  children: ReactNode;
}

/** The delay before the panel's code is prefetched, so that the screen renders first. */
const FETCH_AFTER = 1000;

/** A sheet that comes from below. Several may lie on each other. */
export function Sheet(props: SheetProps) {
  const id = useId();
  const Panel = useStore(props.sheet.panel);
  useAwaited(props, Panel === 'awaited');
  useLayoutEffect(() => {
    if (Panel && Panel !== 'awaited') putSheetLayer(id, <Panel {...props} />, !props.modeless);
    else removeSheetLayer(id);
  });
  useLayoutEffect(() => () => removeSheetLayer(id), [id]);
  useEffect(() => {
    // Ignore a failure: opening the sheet loads the code again.
    const timer = setTimeout(() => loadSheetPanel().catch(() => undefined), FETCH_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return null;
}

/** Gives a sheet up if the user leaves the page before its code has arrived. */
function useAwaited({ sheet, onClose }: SheetProps, isAwaited: boolean): void {
  const latestOnClose = useLatest(onClose);
  useCloseWithPage(sheet.close, isAwaited);
  useEffect(() => {
    if (!isAwaited) return;
    return () => {
      // The page has closed, and this component with it.
      if (sheet.panel.get() === 'awaited') sheet.close();
      if (!sheet.panel.get()) latestOnClose.current?.();
    };
  }, [sheet, isAwaited]);
}
