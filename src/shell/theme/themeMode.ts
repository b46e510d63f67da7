import { readKey, writeKey } from '@/platform/device/keyValueStore';

export type ThemeMode = 'system' | 'light' | 'dark';

const KEY = 'themeMode';
const modes: readonly ThemeMode[] = ['system', 'light', 'dark'];

export function isThemeMode(value: unknown): value is ThemeMode {
  return modes.some((mode) => mode === value);
}

/** The stored mode; "system" when there is none, or none that can be read. */
export async function restoreThemeMode(): Promise<ThemeMode> {
  const stored = await readKey(KEY).catch(() => null);
  return isThemeMode(stored) ? stored : 'system';
}

let lastWrite: Promise<void> = Promise.resolve();

/** Writes run one after another, so the mode that was set last stays. A failed one costs only the next start. */
export function storeThemeMode(mode: ThemeMode): Promise<void> {
  lastWrite = lastWrite.then(() => writeKey(KEY, mode)).catch(() => {});
  return lastWrite;
}
