import { type RefObject, useEffect, useRef } from 'react';

/** To be asked after a wait: whoever has left the page wants no message from it. */
export function useStillHere(): RefObject<boolean> {
  const here = useRef(true);
  useEffect(() => {
    here.current = true;
    return () => {
      here.current = false;
    };
  }, []);
  return here;
}
