import { setBackgroundColorAsync } from 'expo-system-ui';

/** What shows where the app has drawn nothing yet, such as the edge of a turning screen. */
export function setPageColors(background: string, _scheme: 'light' | 'dark'): void {
  // Only a nicety: without it the edge keeps its old colour.
  setBackgroundColorAsync(background).catch(() => undefined);
}
