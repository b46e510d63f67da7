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

test('a session that an earlier version has stored goes on', async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await page.evaluate(async () => {
    const done = (request: IDBRequest) => new Promise((resolve) => request.addEventListener('success', resolve));
    const opening = indexedDB.open('firebaseLocalStorageDb');
    await done(opening);
    const sessions = opening.result
      .transaction('firebaseLocalStorage', 'readwrite')
      .objectStore('firebaseLocalStorage');
    const reading = sessions.getAll();
    await done(reading);
    for (const { fbase_key: key, value } of reading.result) localStorage.setItem(key, JSON.stringify(value));
    await done(sessions.clear());
  });
  await page.goto('/menu/about');
  await expect(page.getByRole('button', { name: 'Volver' })).toBeVisible();
  await expect(page).toHaveURL('/menu/about');
});
