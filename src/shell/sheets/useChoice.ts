import { useRef } from 'react';
import type { SheetControl } from './useSheet';

/** Closes the sheet, then runs what was chosen. A second option pressed while the sheet leaves is not meant. */
export function useChoice(sheet: SheetControl): (action: () => unknown) => void {
  const chosen = useRef(false);
  return (action) => {
    if (chosen.current) return;
    chosen.current = true;
    sheet.close(action);
  };
}
