import { startTransition, useEffect, useState } from 'react';
import { untilIdle } from './idle';

/** False until the app has been idle once since the component appeared: for what can wait until the rest is drawn. */
export function useHasIdled(): boolean {
  const [hasIdled, setHasIdled] = useState(false);
  useEffect(() => void untilIdle().then(() => startTransition(() => setHasIdled(true))), []);
  return hasIdled;
}
