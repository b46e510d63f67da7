import { useEffect } from 'react';
import { onHardwareBack } from '@/platform/input/hardwareBack';
import { useLatest } from '@/state/useLatest';

/** Handles Android's back button while the component is mounted. */
export function useHardwareBack(onBack: () => void): void {
  const latest = useLatest(onBack);
  useEffect(
    () =>
      onHardwareBack(() => {
        latest.current();
        return true;
      }),
    [],
  );
}
