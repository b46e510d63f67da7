import type * as Native from './doublePress';
import { followsQuickly } from './quickPress';

/**
 * Browsers count the clicks of a mouse themselves, by the system's double-click speed. The taps of a finger they count to
 * three at most, and then from one again.
 */
export const isRepeatedPress: typeof Native.isRepeatedPress = (event) => {
  const isQuick = followsQuickly(event);
  const click: unknown = event?.nativeEvent;
  if (!(click instanceof MouseEvent)) return false;
  const isByMouse = click instanceof PointerEvent && click.pointerType === 'mouse';
  // A press by a key counts as none.
  return click.detail > 1 || (click.detail === 1 && isQuick && !isByMouse);
};
