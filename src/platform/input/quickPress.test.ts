import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { followsQuickly } from './quickPress';

const pressAt = (timeStamp: number) =>
  ({ timeStamp, nativeEvent: { pageX: 100, pageY: 100 } }) as Partial<GestureResponderEvent> as GestureResponderEvent;

test('a double tap counts as one also when a slow device handles its second tap late', async () => {
  followsQuickly(pressAt(5000));
  await new Promise((resolve) => setTimeout(resolve, 350));
  expect(followsQuickly(pressAt(5150))).toBe(true);
  expect(followsQuickly(pressAt(5550))).toBe(false);
});
