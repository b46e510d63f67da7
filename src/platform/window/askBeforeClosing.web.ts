import type * as Native from './askBeforeClosing';

const ask = (event: BeforeUnloadEvent) => event.preventDefault();

export const askBeforeClosing: typeof Native.askBeforeClosing = () => {
  window.addEventListener('beforeunload', ask);
  return () => window.removeEventListener('beforeunload', ask);
};
