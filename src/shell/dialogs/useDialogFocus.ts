import { type RefObject, useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { onHardwareBack } from '@/platform/hardwareBack';

/** Gives an open dialog the back button. The system itself keeps screen readers inside a modal view. */
export function useDialogFocus(
  _dialog: RefObject<HostInstance | null>,
  onEscape: () => void,
  /** What has the focus first; else the dialog itself. */
  _first?: RefObject<HostInstance | null>,
): void {
  const latest = useRef(onEscape);
  useEffect(() => {
    latest.current = onEscape;
  });
  useEffect(
    () =>
      onHardwareBack(() => {
        latest.current();
        return true;
      }),
    [],
  );
}
