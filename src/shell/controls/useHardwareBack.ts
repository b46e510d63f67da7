import { useEffect } from 'react';
import { onHardwareBack } from '@/platform/input/hardwareBack';
import { useLatest } from '@/state/useLatest';

/** Takes Android's back button for as long as the component is shown. */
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
