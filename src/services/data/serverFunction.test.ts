import { expect, test, vi } from 'vitest';
import { backend, enter } from '@/testing/localBackend';
import { isUnreached, serverFunction } from './serverFunction';

const { faults } = backend.project;

test.each([
  ['broke off', () => vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError('Network')), true],
  ['got no answer in time', () => faults.order('functions/safetyAction', { delayMs: 1500 }), true],
  ['took the server too long', () => faults.order('functions/safetyAction', { status: 'DEADLINE_EXCEEDED' }), false],
  ['was refused', () => faults.order('functions/safetyAction', { status: 'PERMISSION_DENIED' }), false],
])('whether a call that %s has reached the server', async (_name, fail, unreached) => {
  await enter('ana');
  fail();
  const call = serverFunction('safetyAction', { timeoutMs: 1000 })({ action: 'beginUpload' });
  expect(await call.catch(isUnreached)).toBe(unreached);
});
