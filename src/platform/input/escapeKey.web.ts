import type * as Native from './escapeKey';

const DIALOGS = '[role=dialog], [role=alertdialog]';

export const onEscapeKey: typeof Native.onEscapeKey = (handler) => {
  const take = ({ key, repeat, isComposing }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat && !isComposing && !document.querySelector(DIALOGS)) handler();
  };
  // Text fields stop their keys on the way up.
  document.addEventListener('keydown', take, true);
  return () => document.removeEventListener('keydown', take, true);
};
