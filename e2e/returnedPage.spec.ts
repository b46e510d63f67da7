import config from '../playwright.config.ts';
import { putChat } from './support/chat.ts';
import { expect, signIn, test } from './support/test.ts';

// With it "back" brings a page back whole, as Safari always does.
test.use({ launchOptions: { ...config.use?.launchOptions, ignoreDefaultArgs: ['--disable-back-forward-cache'] } });

for (const [next, shows] of [
  ['nobody', 'Iniciar sesión'],
  ['beto', 'Aún no tienes mensajes'],
] as const) {
  test(`"back" shows nothing of who was signed in before ${next}`, async ({ page, backend }) => {
    for (const uid of ['ana', 'beto']) await backend.account({ uid });
    await putChat(backend, 'c', ['ana', 'cy'], 1);
    await signIn(page, 'ana');
    await page.goto('/menu/messages');
    await expect(page.getByText('CONVERSACIONES')).toBeVisible();
    await page.goto('/menu');
    await page.getByRole('button', { name: 'Cerrar sesión' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cerrar sesión' }).click();
    await expect(page).toHaveURL('/login');
    if (next !== 'nobody') await signIn(page, next, '/login');

    await expect(async () => {
      await page.goBack();
      await expect(page.getByText(shows, { exact: true })).toBeVisible({ timeout: 5000 });
    }).toPass();
    expect(await backend.document('users/ana')).toMatchObject({ online: false });
  });
}

test('a session that an earlier version has stored goes on, and ends for good', async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  // It kept sessions in IndexedDB alone.
  await page.evaluate(async () => {
    const sessions = Object.keys(localStorage).filter((key) => key.startsWith('firebase:authUser'));
    if (sessions.length !== 1) throw new Error('There is no session to move.');
    const opening = indexedDB.open('firebaseLocalStorageDb', 1);
    opening.onupgradeneeded = () => opening.result.createObjectStore('firebaseLocalStorage', { keyPath: 'fbase_key' });
    await new Promise((resolve) => opening.addEventListener('success', resolve));
    const storing = opening.result.transaction('firebaseLocalStorage', 'readwrite');
    for (const key of sessions) {
      const value = JSON.parse(localStorage[key]);
      storing.objectStore('firebaseLocalStorage').put({ fbase_key: key, value });
    }
    await new Promise((resolve) => storing.addEventListener('complete', resolve));
    opening.result.close();
    localStorage.clear();
  });
  await page.goto('/menu');
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cerrar sesión' }).click();
  await expect(page).toHaveURL('/login');
  await page.goto('/menu');
  await expect(page).toHaveURL('/login');
});
