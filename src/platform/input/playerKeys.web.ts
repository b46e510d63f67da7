import type * as Native from './playerKeys';

const KEYS: Readonly<Record<string, Native.PlayerKey>> = { ' ': 'play', ArrowLeft: 'back', ArrowRight: 'forward' };

export const onPlayerKey: typeof Native.onPlayerKey = (picture, onKey) => {
  const take = (event: KeyboardEvent) => {
    const key = KEYS[event.key];
    const { activeElement, body } = document;
    const isFree = activeElement === body || activeElement === (picture.current as unknown);
    if (!key || !isFree || event.altKey || event.ctrlKey || event.metaKey) return;
    // Space would otherwise scroll the page or press the focused picture.
    event.preventDefault();
    event.stopPropagation();
    onKey(key);
  };
  document.addEventListener('keydown', take, true);
  return () => document.removeEventListener('keydown', take, true);
};
