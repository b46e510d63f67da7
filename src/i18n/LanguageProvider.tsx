import { createContext, type PropsWithChildren, use, useEffect, useMemo, useState } from 'react';
import { changeAppLanguage, restoreAppLanguage } from './changeLanguage';
import type { LanguageCode } from './languages';
import { loadOtherTexts } from './loadTexts';
import { useUiLanguage } from './useUiLanguage';

interface LanguageContextValue {
  language: LanguageCode;
  changeLanguage: (tag: string) => Promise<void>;
}

const LanguageContext = createContext<LanguageContextValue | null>(null);

/** Holds the app back until its stored language is restored, so that no text is first shown in another one. */
export function LanguageProvider({ children }: PropsWithChildren) {
  const language = useUiLanguage();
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

  const value = useMemo(() => ({ language, changeLanguage: changeAppLanguage }), [language]);
  return ready ? <LanguageContext value={value}>{children}</LanguageContext> : null;
}

export function useLanguage(): LanguageContextValue {
  const value = use(LanguageContext);
  if (!value) throw new Error('LanguageProvider is required');
  return value;
}
