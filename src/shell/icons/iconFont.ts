import Ionicons from '@expo/vector-icons/Ionicons';
import { isLoaded, loadAsync } from 'expo-font';
import { Store } from '@/state/Store';

export type IconName = keyof typeof Ionicons.glyphMap;

export const ICON_FAMILY = Ionicons.getFontFamily();

export const iconFontReady = new Store(isLoaded(ICON_FAMILY));

let isLoading = false;

/** Loads the font once. Every icon asks for it; after a failure the next one that appears tries again. */
export function loadIconFont(): void {
  if (isLoading || iconFontReady.get()) return;
  isLoading = true;
  loadAsync(Ionicons.font).then(
    () => iconFontReady.set(true),
    () => {
      isLoading = false;
    },
  );
}

export function iconGlyph(name: IconName): string {
  return String.fromCodePoint(Number(Ionicons.glyphMap[name]));
}
