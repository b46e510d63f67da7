import { useSyncExternalStore } from 'react';
import type * as Native from './colorScheme';

const DARK = '(prefers-color-scheme: dark)';

// Chromium drops a query's `change` event when its `matches` is read first, as react-native-web's hook does at every
// render. So the query that listens is never the one that is read.
function subscribe(onChange: () => void): () => void {
  const query = matchMedia(DARK);
  query.addEventListener('change', onChange);
  return () => query.removeEventListener('change', onChange);
}

export const useDeviceColorScheme: typeof Native.useDeviceColorScheme = () =>
  useSyncExternalStore(subscribe, () => (matchMedia(DARK).matches ? 'dark' : 'light'));
