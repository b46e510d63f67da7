import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { askBeforeClosing } from '@/platform/window/askBeforeClosing';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';

/** While an upload runs, "back" doesn't leave its page, and a browser asks before it closes the window. */
export function useStayWhile(isBusy: boolean): void {
  const isFocused = useIsFocused();
  useHardwareBack(() => undefined, isBusy && isFocused);
  useEffect(() => (isBusy ? askBeforeClosing() : undefined), [isBusy]);
}
