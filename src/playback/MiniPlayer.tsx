import { lazy, Suspense } from 'react';
import { useStore } from '@/state/Store';
import { useOwnPlayer } from './VideoProvider';

// Loaded when the first video is minimised.
const Layer = lazy(async () => ({ default: (await import('./FloatingVideoLayer')).FloatingVideoLayer }));

/** The app's one mini bar, while a video plays on in it. */
export function MiniPlayer() {
  const isMini = useStore(useOwnPlayer().state, ({ mode }) => mode === 'mini');
  if (!isMini) return null;
  return (
    <Suspense fallback={null}>
      <Layer />
    </Suspense>
  );
}
