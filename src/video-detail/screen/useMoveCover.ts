import { useEffect, useState } from 'react';
import { endMove, pendingMoveTo } from './pendingMove';

const LONGEST_MOVE = 15_000;

/**
 * Covers a page that was opened in place of another one until its video is loaded, or the page says why it isn't, for
 * fifteen seconds at most. A video that comes later still counts.
 */
export function useMoveCover(id: string, isReady: boolean) {
  const [cover, setCover] = useState<'up' | 'gone' | 'failed'>(() => (pendingMoveTo(id) ? 'up' : 'gone'));
  const isUp = cover === 'up';
  if (cover === 'failed' && isReady) setCover('gone');

  useEffect(() => {
    if (!isUp) return;
    const end = (result: 'gone' | 'failed') => {
      endMove();
      setCover(result);
    };
    const move = pendingMoveTo(id);
    if (!move || isReady) {
      end('gone');
      return;
    }
    const timer = setTimeout(() => end('failed'), Math.max(0, move.startedAt + LONGEST_MOVE - Date.now()));
    return () => clearTimeout(timer);
  }, [id, isUp, isReady]);

  return { isCovered: isUp, hasFailed: cover === 'failed' };
}
