// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { asWritten } from '@/i18n/uiText';
import { renderHook } from '@/testing/renderHook';
import { eventually } from '../../../backend/testing/eventually';
import { useLogout } from './useLogout';

const { signOut, replace, showAlert } = vi.hoisted(() => ({ signOut: vi.fn(), replace: vi.fn(), showAlert: vi.fn() }));
vi.mock('@/accounts/signOut', () => ({ signOut }));
vi.mock('expo-router', () => ({ useRouter: () => ({ replace }) }));
vi.mock('@/shell/dialogs/showAlert', () => ({ showAlert }));
vi.mock('@/shell/feedback/toast', () => ({}));

test('a sign-out runs once at a time, says when it failed, and can be tried again', async () => {
  const logout = renderHook(useLogout);
  signOut.mockRejectedValueOnce(new Error('offline'));
  logout.current.logOut();
  logout.current.logOut();
  await eventually(() => expect(showAlert).toHaveBeenCalled());
  expect(showAlert.mock.calls).toEqual([
    [asWritten('Cerrar sesión'), asWritten('No se pudo cerrar la sesión. Inténtalo nuevamente.')],
  ]);
  expect(signOut).toHaveBeenCalledOnce();
  expect(replace).not.toHaveBeenCalled();

  logout.current.logOut();
  await eventually(() => expect(replace).toHaveBeenCalledWith('/(auth)/login'));
});
