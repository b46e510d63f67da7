import { useEffect } from 'react';
import { askBeforeClosing } from './askBeforeClosing';

/** Makes a browser ask before it closes or reloads the page, for as long as something would be lost. */
export function useAskBeforeClosing(isNeeded: boolean): void {
  useEffect(() => (isNeeded ? askBeforeClosing() : undefined), [isNeeded]);
}
