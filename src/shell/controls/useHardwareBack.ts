import { useEffect } from 'react';
import { onHardwareBack, onPageBack } from '@/platform/input/hardwareBack';
import { useLatest } from '@/state/useLatest';

/**
 * Handles Android's back button and the browser's while the component is mounted and `enabled`. For what lies on top of
 * a page, and for a page that asks before it is left.
 */
export function useHardwareBack(onBack: () => void, enabled = true): void {
  useBack(onHardwareBack, onBack, enabled);
}

/** Handles Android's back button for a page that closes itself. The browser's takes the page away without asking it. */
export function usePageBack(onBack: () => void, enabled: boolean): void {
  useBack(onPageBack, onBack, enabled);
}

function useBack(listen: typeof onHardwareBack, onBack: () => void, enabled: boolean): void {
  const latest = useLatest(onBack);
  useEffect(() => {
    if (!enabled) return;
    return listen(() => {
      latest.current();
      return true;
    });
  }, [listen, enabled]);
}
