import { useEffect } from 'react';
import { onHardwareBack } from '@/platform/input/hardwareBack';
import { useLatest } from '@/state/useLatest';

/** Handles Android's back button while the component is mounted and `enabled`. */
export function useHardwareBack(onBack: () => void, enabled = true): void {
  const latest = useLatest(onBack);
  useEffect(() => {
    if (!enabled) return;
    return onHardwareBack(() => {
      latest.current();
      return true;
    });
  }, [enabled]);
}
