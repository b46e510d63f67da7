import type { GestureResponderEvent } from 'react-native';
import { followsQuickly } from './quickPress';

/** Whether a press is a further one of a double or triple tap. Call it once for every press. */
export function isRepeatedPress(event: GestureResponderEvent | undefined): boolean {
  return followsQuickly(event);
}
