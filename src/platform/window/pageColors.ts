import { setBackgroundColorAsync } from 'expo-system-ui';

/** Sets the colour behind the app, which shows at the edges while the screen rotates. */
export function setPageColors(background: string, _scheme: 'light' | 'dark'): void {
  // A failure is harmless: the old colour stays.
  setBackgroundColorAsync(background).catch(() => undefined);
}
