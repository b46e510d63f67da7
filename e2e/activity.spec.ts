import type { Page } from '@playwright/test';
import type { Fields, TestBackend } from './support/backend.ts';
import { expect, signIn, test } from './support/test.ts';

/** Signs Ana in with these notices from Bo, the first of them the newest, and opens her inbox. */
async function openInbox(page: Page, backend: TestBackend, notices: Fields[]): Promise<void> {
  await backend.account({ uid: 'ana', staff: 'owner' });
  await backend.account({ uid: 'bo', profile: { display_name: 'Bo' } });
  for (const [index, notice] of notices.entries()) {
    const usual = { recipientId: 'ana', senderId: 'bo', read: false, createdAt: { $time: -60_000 * (index + 1) } };
    await backend.put(`notifications/n${index}`, { ...usual, ...notice });
  }
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Actividad' }).click();
}

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name, exact: true });

test('every kind of notice opens its target and is read', async ({ page, backend }) => {
  test.slow();
  const kinds: [Fields, RegExp, RegExp][] = [
    [{ type: 'follow' }, /^Bo comenzó a seguirte/, /\/user\/bo$/],
    [{ type: 'mention', postId: 'p', text: 'Follow' }, /^Bo te mencionó: "Follow"/, /\/post\/p\?comments=open$/],
    [{ type: 'message', chatId: 'c' }, /^Bo te envió/, /\/menu\/chat\?chatId=c$/],
    [{ type: 'message', chatId: 'ana', support: true, senderId: null }, /^Korvex te envió/, /support=true/],
    [{ type: 'moderation', senderId: null }, /^Korvex Hay contenido/, /\/menu\/admin\?section=reports/],
    [{ type: 'welcome', senderId: null }, /^Korvex Bienvenido/, /:\d+\/$/],
    [{ type: 'like', videoId: 'v', senderId: 'gone' }, /^Usuario le dio Me gusta/, /videoDetailV2\?id=v&/],
  ];
  await openInbox(
    page,
    backend,
    kinds.map(([notice]) => notice),
  );
  await expect(page.getByRole('tab', { name: 'Actividad' })).toHaveText('7');
  for (const [, name, target] of kinds) {
    await page.goto('/notifications');
    await link(page, name).click({ position: { x: 150, y: 70 } });
    await expect(page).toHaveURL(target);
  }
  expect((await backend.documents('notifications')).map(({ data }) => data.read)).toEqual(kinds.map(() => true));
});

test('the inbox filters, marks, and deletes one and all', async ({ page, backend }) => {
  const types = ['like', 'comment', 'follow', 'reply_like', 'discovery'];
  await openInbox(
    page,
    backend,
    types.map((type) => ({ type, postId: 'p' })),
  );
  const rows = page.getByTestId('activity-row');
  const stored = async () => (await backend.documents('notifications')).map(({ id, data }) => `${id} ${data.read}`);
  await page.getByRole('tab', { name: 'Me gusta' }).click();
  await expect(rows).toHaveCount(2);
  await page.getByRole('tab', { name: 'Menciones' }).click();
  await expect(page.getByText('Nadie te ha mencionado todavía')).toBeVisible();
  await page.getByRole('tab', { name: 'Todas' }).click();
  await expect(rows).toHaveCount(5);

  const follow = rows.filter({ hasText: 'seguirte' });
  async function swipe(distance: number, from = 340): Promise<void> {
    const y = ((await follow.boundingBox())?.y ?? 0) + 38;
    await page.mouse.move(from, y);
    await page.mouse.down();
    await page.mouse.move(from - distance, y, { steps: 10 });
    await page.mouse.up();
  }
  // It begins on "Seguir", which must not be pressed by it.
  await swipe(30);
  await expect.poll(async () => (await follow.boundingBox())?.x).toBe(0);
  await swipe(140);
  await expect.poll(async () => (await follow.boundingBox())?.x).toBe(-92);
  await page.mouse.down();
  await page.mouse.up();
  await expect.poll(async () => (await follow.boundingBox())?.x).toBe(0);
  // This one begins on the notice's link.
  await swipe(140, 200);
  await button(page, 'Eliminar').nth(2).click();
  await expect(follow).toHaveCount(0);

  await link(page, /^Bo comentó/).focus();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(rows).toHaveCount(3);
  await expect.poll(stored).toEqual(['n0 false', 'n3 false', 'n4 false']);
  expect(await backend.documents('follows')).toEqual([]);

  await button(page, 'Opciones de notificaciones').click();
  await button(page, 'Marcar todo como leído').click();
  await expect.poll(stored).toEqual(['n0 true', 'n3 true', 'n4 true']);
  await button(page, /^Borrar todas las notificaciones/).click();
  await button(page, 'Borrar todas').click();
  await expect(page.getByText('Notificaciones eliminadas')).toBeVisible();
  await expect(page.getByText('No hay actividad todavía')).toBeVisible();
  expect(await stored()).toEqual([]);
});

test('a new notice pushes the others down only while the list is at its top', async ({ page, backend }) => {
  const comment = (postId: string) => ({ type: 'comment', postId, text: postId });
  await openInbox(
    page,
    backend,
    Array.from({ length: 20 }, (_, index) => comment(`old ${index}`)),
  );
  const arrive = (id: string) =>
    backend.put(`notifications/${id}`, {
      ...comment(id),
      ...{ recipientId: 'ana', senderId: 'bo', read: false, createdAt: { $time: 0 } },
    });
  const row = (text: string) => page.getByTestId('activity-row').filter({ hasText: `"${text}"` });

  await expect(row('old 0')).toBeVisible();
  await arrive('first');
  await expect(row('first')).toBeInViewport();

  await page.mouse.move(195, 420);
  await page.mouse.wheel(0, 500);
  await expect(row('first')).not.toBeInViewport();
  const before = (await row('old 8').boundingBox())?.y;
  await arrive('second');
  await expect(page.getByRole('tab', { name: 'Actividad' })).toHaveText('22');
  await page.waitForTimeout(500);
  expect((await row('old 8').boundingBox())?.y).toBe(before);
});

test('preferences hold after a reload, and a failed change shows the old value', async ({ page, backend }) => {
  await openInbox(page, backend, []);
  await button(page, 'Opciones de notificaciones').click();
  await button(page, 'Preferencias de notificaciones').click();
  const sound = page.getByRole('switch', { name: 'Sonido de las notificaciones' });
  await sound.click();
  await expect(sound).not.toBeChecked();

  await page.reload();
  await expect(sound).not.toBeChecked();
  await backend.fault({ target: 'functions/notificationPreferences', status: 'UNAVAILABLE' });
  await sound.click();
  await expect(page.getByText('No se pudo guardar')).toBeVisible();
  await button(page, 'OK').click();
  await expect(sound).not.toBeChecked();
  expect(await backend.document('users/ana/private/notifications')).toEqual({ sound: false });
});
