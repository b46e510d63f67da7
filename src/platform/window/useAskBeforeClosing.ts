import { useEffect } from 'react';
import { askBeforeClosing } from './askBeforeClosing';

/** How many open pages hold something that would be lost with them. */
let holding = 0;

/** Whether closing the open pages would lose something. Drafts don't count: they outlive their page. */
export function wouldLoseSomething(): boolean {
  return holding > 0;
}

/** Makes a browser ask before it closes or reloads the page, for as long as something would be lost. */
export function useAskBeforeClosing(isNeeded: boolean): void {
  useEffect(() => {
    if (!isNeeded) return;
    const stopAsking = askBeforeClosing();
    holding += 1;
    return () => {
      stopAsking();
      holding -= 1;
    };
  }, [isNeeded]);
}
