import { type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { restoreAppLanguage } from './changeLanguage';
import { loadOtherTexts } from './loadTexts';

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
    // Lets the first screen be drawn first.
    const timer = setTimeout(loadOtherTexts, 1000);
    return () => clearTimeout(timer);
  }, [ready]);

  return ready && children;
}
