// @vitest-environment happy-dom

import { expect, test, vi } from 'vitest';

test('a page that comes back is loaded anew once somebody else is there, also if it was left while it started', async () => {
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
  const reload = vi.spyOn(location, 'reload').mockReturnValue();
  localStorage.setItem('korvex.pageUser', 'ana');
  const { setPageUser } = await import('./pageUser');
  comeBack();
  expect(reload).not.toHaveBeenCalled();
  localStorage.setItem('korvex.pageUser', 'beto');
  comeBack();
  expect(reload).toHaveBeenCalledOnce();

  setPageUser('beto');
  comeBack();
  expect(reload).toHaveBeenCalledOnce();
});
