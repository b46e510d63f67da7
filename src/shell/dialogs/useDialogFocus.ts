import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';
import { useHardwareBack } from '../controls/useHardwareBack';

/** Gives an open dialog the back button. The system itself keeps screen readers inside a modal view. */
export function useDialogFocus(
  _dialog: RefObject<HostInstance | null>,
  onEscape: () => void,
  /** What has the focus first; else the dialog itself. */
  _first?: RefObject<HostInstance | null>,
  /** Somebody goes through the dialog with keyboard or wheel. */
  _onBrowse?: () => void,
): void {
  useHardwareBack(onEscape);
}
