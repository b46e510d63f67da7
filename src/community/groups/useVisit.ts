import { useFocusEffect } from 'expo-router';
import { useCallback, useReducer, useRef } from 'react';

/**
 * Counts the user's returns to the page. In the key of a load, it makes each visit begin with the loader. A return to the
 * app is none: it would take away what the user is reading.
 */
export function useVisit(): { visit: number; startOver: () => void } {
  const [visit, startOver] = useReducer((count: number) => count + 1, 0);
  const wasLeft = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (wasLeft.current) startOver();
      return () => {
        wasLeft.current = true;
      };
    }, []),
  );
  return { visit, startOver };
}
