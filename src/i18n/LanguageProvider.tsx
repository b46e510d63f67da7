import { type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { restoreAppLanguage } from './changeLanguage';
import { loadOtherTexts } from './loadTexts';

/** By then even a slow phone has drawn its first screen. */
const OTHER_TEXTS_AFTER_MS = 8000;

/** Holds the app back until its stored language is restored, so that no text is first shown in another one. */
export function LanguageProvider({ children }: PropsWithChildren): ReactNode {
  const [ready, setReady] = useState(false);

  useEffect(() => {
    let mounted = true;
    restoreAppLanguage().then(() => {
      if (mounted) setReady(true);
    });
    return () => {
      mounted = false;
    };
  }, []);

  useEffect(() => {
    if (!ready) return;
    const timer = setTimeout(loadOtherTexts, OTHER_TEXTS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [ready]);

  return ready && children;
}
