import { useEffect, useState } from 'react';

/** Whether the overlay is up: as long as it is needed, and then until two frames after the wanted page is there. */
export function useCover(needed: boolean, pageIsThere: boolean): boolean {
  const [isUp, setUp] = useState(true);

  useEffect(() => {
    if (needed) setUp(true);
    else if (pageIsThere) {
      let frame = requestAnimationFrame(() => {
        frame = requestAnimationFrame(() => setUp(false));
      });
      return () => cancelAnimationFrame(frame);
    }
  }, [needed, pageIsThere]);

  return needed || isUp;
}
