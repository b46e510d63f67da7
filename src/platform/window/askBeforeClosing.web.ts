import type * as Native from './askBeforeClosing';

export const askBeforeClosing: typeof Native.askBeforeClosing = () => {
  const ask = (event: BeforeUnloadEvent) => event.preventDefault();
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
};
