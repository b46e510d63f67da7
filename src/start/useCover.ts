import { useEffect, useState } from 'react';
import { afterDrawing } from './afterDrawing';

/** Whether the overlay is up: as long as it is needed, and then until two frames after the wanted page is there. */
export function useCover(needed: boolean, pageIsThere: boolean): boolean {
  const [isUp, setUp] = useState(true);

  useEffect(() => {
    if (needed) setUp(true);
    else if (pageIsThere) return afterDrawing(() => setUp(false));
  }, [needed, pageIsThere]);

  return needed || isUp;
}
