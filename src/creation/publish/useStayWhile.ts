import { useEffect } from 'react';
import { onHardwareBack } from '@/platform/input/hardwareBack';
import { askBeforeClosing } from '@/platform/window/askBeforeClosing';

/** While an upload runs, Android's back button does nothing and a browser asks before it closes the page. */
export function useStayWhile(isBusy: boolean): void {
  useEffect(() => (isBusy ? onHardwareBack(() => true) : undefined), [isBusy]);
  useEffect(() => (isBusy ? askBeforeClosing() : undefined), [isBusy]);
}
