import { DeviceEventEmitter, Platform } from 'react-native';
import { expect, test } from 'vitest';
import { onRemoteKey } from './remoteKeys';

function press(eventType: string): void {
  for (const eventKeyAction of [0, 0, 1]) DeviceEventEmitter.emit('onHWKeyEvent', { eventType, eventKeyAction });
}

test('a key acts once, on the player on top', () => {
  Object.defineProperty(Platform, 'isTV', { value: true });
  const acted: string[] = [];
  const stopInline = onRemoteKey(() => ({ menu: () => acted.push('inline') }));
  const stopFullscreen = onRemoteKey(() => ({ menu: () => acted.push('full screen') }));
  press('menu');
  press('up');
  stopFullscreen();
  press('menu');
  stopInline();
  press('menu');
  expect(acted).toEqual(['full screen', 'inline']);
});
