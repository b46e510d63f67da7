import Ionicons from '@expo/vector-icons/Ionicons';
import { isLoaded, loadAsync } from 'expo-font';

export type IconName = keyof typeof Ionicons.glyphMap;

export const ICON_FAMILY = Ionicons.getFontFamily();

let ready = isLoaded(ICON_FAMILY);
let loading: Promise<void> | undefined;
const listeners = new Set<() => void>();

/** Loads the font once. Icons ask for it themselves; the root layout asks early. */
export function loadIconFont(): Promise<void> {
  loading ??= loadAsync(Ionicons.font).then(
    () => {
      ready = true;
      for (const listener of listeners) listener();
    },
    () => {
      // The next icon that appears tries again.
      loading = undefined;
    },
  );
  return loading;
}

export function iconFontReady(): boolean {
  return ready;
}

export function subscribeIconFont(listener: () => void): () => void {
  if (!ready) loadIconFont();
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function iconGlyph(name: IconName): string {
  return String.fromCodePoint(Number(Ionicons.glyphMap[name]));
}
