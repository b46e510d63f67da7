import { lazy, Suspense } from 'react';
import { useExternalVideo } from './ExternalVideoProvider';

// Loaded when the first outside video is opened.
const Layer = lazy(async () => ({ default: (await import('./external/ExternalVideoLayer')).ExternalVideoLayer }));

/** The app's one player of outside videos, while it is open. */
export function OpenExternalPlayer() {
  if (useExternalVideo().mode === 'closed') return null;
  return (
    <Suspense fallback={null}>
      <Layer />
    </Suspense>
  );
}
