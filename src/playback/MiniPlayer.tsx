import { lazy, Suspense, useSyncExternalStore } from 'react';
import { useOwnPlayer } from './VideoProvider';

// Nobody needs it before the first video has been minimised.
const Layer = lazy(async () => ({ default: (await import('./mini-player/FloatingVideoLayer')).FloatingVideoLayer }));

/** The app's one mini bar, while a video plays on in it. */
export function MiniPlayer() {
  const own = useOwnPlayer();
  const isMini = () => own.state().mode === 'mini';
  if (!useSyncExternalStore(own.subscribe, isMini, isMini)) return null;
  return (
    <Suspense fallback={null}>
      <Layer />
    </Suspense>
  );
}
