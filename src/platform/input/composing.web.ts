import type * as Native from './composing';

export const mayBeComposing: typeof Native.mayBeComposing = ({ nativeEvent }) =>
  'isComposing' in nativeEvent && nativeEvent.isComposing === true;

export const endComposing: typeof Native.endComposing = () => {
  const field = document.activeElement;
  if (!(field instanceof HTMLElement) || !field.matches('input, textarea')) return;
  field.blur();
  field.focus({ preventScroll: true });
};
