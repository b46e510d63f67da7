import { useReducer } from 'react';
import { useRefreshOnReturn } from '@/services/data/useRefreshOnReturn';

/** Counts the user's returns to the page. In the key of a load, it makes each visit begin with the loader. */
export function useVisit(): { visit: number; startOver: () => void } {
  const [visit, startOver] = useReducer((count: number) => count + 1, 0);
  useRefreshOnReturn(async () => startOver());
  return { visit, startOver };
}
