import { useIsFocused } from 'expo-router';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';

/** While an upload runs, "back" doesn't leave its page, and a browser asks before it closes the window. */
export function useStayWhile(isBusy: boolean): void {
  const isFocused = useIsFocused();
  useHardwareBack(() => undefined, isBusy && isFocused);
  useAskBeforeClosing(isBusy);
}
