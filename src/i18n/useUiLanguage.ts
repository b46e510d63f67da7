import { useSyncExternalStore } from 'react';
import { currentLanguage, subscribeToLanguage } from './instance';
import type { LanguageCode } from './languages';

/** The current language. A component that shows texts calls this so that it is drawn again after a switch. */
export function useUiLanguage(): LanguageCode {
  return useSyncExternalStore(subscribeToLanguage, currentLanguage, currentLanguage);
}
