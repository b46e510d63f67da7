// @vitest-environment happy-dom
import { Alert } from 'react-native';
import { expect, test, vi } from 'vitest';
import { renderHook } from '@/testing/renderHook';
import { presentAlert, useIsAlertOpen } from './alert.ts';

test('on phones an alert is open until it is answered, also if an earlier one never was', async () => {
  const shown = vi.spyOn(Alert, 'alert');
  const isOpen = renderHook(useIsAlertOpen);
  const block = vi.fn();
  presentAlert('Sin conexión');
  presentAlert('Bloquear usuario', '', [{ text: 'Bloquear', onPress: block }]);
  await expect.poll(() => isOpen.current).toBe(true);

  const [answer] = shown.mock.lastCall?.[2] ?? [];
  answer?.onPress?.();
  await expect.poll(() => isOpen.current).toBe(false);
  expect(block).toHaveBeenCalledOnce();
});
