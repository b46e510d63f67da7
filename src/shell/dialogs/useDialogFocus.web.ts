import { useEffect } from 'react';
import { useLatest } from '@/state/useLatest';
import { useHardwareBack } from '../controls/useHardwareBack';
import { enterDialog } from './dialogFocus';
import type * as Native from './useDialogFocus';

/** Moves the focus into an open dialog, keeps it there, and gives it back when the dialog goes. */
export const useDialogFocus: typeof Native.useDialogFocus = (dialog, onEscape, first, onBrowse) => {
  const latest = useLatest({ onEscape, onBrowse });
  useHardwareBack(onEscape);
  useEffect(() => {
    const element: unknown = dialog.current;
    const start: unknown = first?.current ?? element;
    if (!(element instanceof HTMLElement && start instanceof HTMLElement)) return;
    return enterDialog(
      element,
      start,
      () => latest.current.onEscape(),
      () => latest.current.onBrowse?.(),
    );
  }, [dialog, first]);
};
