import { type RefObject, useEffect, useRef } from 'react';

/** Whether the component is still mounted. Check it after a wait, before showing an alert. */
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
