import { lazy, Suspense } from 'react';
import { useStore } from '@/state/Store';
import { useOwnPlayer } from './VideoProvider';

// Nobody needs it before the first video has been minimised.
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
