import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';
import { useHardwareBack } from '../controls/useHardwareBack';

/** Gives an open dialog the back button. `CoveredView` keeps screen readers away from what lies beneath. */
export function useDialogFocus(
  _dialog: RefObject<HostInstance | null>,
  onEscape: () => void,
  /** The element that gets the focus first. By default the dialog itself. */
  _first?: RefObject<HostInstance | null>,
  /** Called when the user moves through the dialog by Tab key or wheel. */
  _onBrowse?: () => void,
): void {
  useHardwareBack(onEscape);
}
