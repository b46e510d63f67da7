import { useEffect, useRef } from 'react';
import type * as Native from './MainView';

const FILL = { position: 'relative', display: 'flex', flexDirection: 'column', flex: '1 1 0%', minHeight: 0 } as const;

export const MainView: typeof Native.MainView = ({ isShown, name, children }) => {
  const main = useRef<HTMLElement>(null);
  useEffect(() => {
    const page = main.current;
    if (!isShown || !page) return;
    const showTitle = () => {
      const title = name ?? page.querySelector('h1')?.textContent;
      document.title = title ? `${title} · Korvex` : 'Korvex';
    };
    const observer = new MutationObserver(showTitle);
    // The router adds the page's entry to the history only after this effect. Before, the title would go to the former one.
    const timer = setTimeout(() => {
      showTitle();
      // The heading may arrive with the data, and changes with the language.
      if (!name) observer.observe(page, { childList: true, characterData: true, subtree: true });
    });
    return () => {
      clearTimeout(timer);
      observer.disconnect();
    };
  }, [isShown, name]);
  return (
    <main ref={main} style={FILL}>
      {children}
    </main>
  );
};
