import type * as Native from './escapeKey';

export const onEscapeKey: typeof Native.onEscapeKey = (handler) => {
  const take = ({ key, repeat }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat) handler();
  };
  document.addEventListener('keydown', take);
  return () => document.removeEventListener('keydown', take);
};
