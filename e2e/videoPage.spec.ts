import type { Page } from '@playwright/test';
import { catchShares } from './support/share';
import { expect, signIn, test } from './support/test.ts';

const VIDEO = 'carretera-violeta';
const AUTHOR = 'teo';
const me = { $ref: 'users/ana' };

test.beforeEach(async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await page.goto(`/video/${VIDEO}`);
  await expect(page.getByRole('heading', { name: 'Carretera Violeta' })).toBeVisible();
});

const action = (page: Page, name: string) => page.getByTestId(`video-action-${name}`);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('somebody likes, saves and shares a video, and follows its author', async ({ page, backend }) => {
  const before = await backend.document(`publicaciones/${VIDEO}`);
  // The ad under the description.
  await expect(page.getByText('Tu próximo ritmo empieza aquí')).toBeVisible();
  const sharedText = await catchShares(page);

  await action(page, 'like').click();
  await action(page, 'save').click();
  await expect(action(page, 'save')).toHaveText(/Guardados/);
  await action(page, 'share').click();
  const address = new URL(`/video/${VIDEO}`, page.url());
  await expect.poll(sharedText).toBe(`Mira este video en Korvex 👇\n${address}`);
  // The bell follows first: nobody hears of people whom they don't follow.
  await button(page, 'Notificaciones').click();
  await expect(button(page, 'Siguiendo')).toBeVisible();

  await expect
    .poll(() => backend.document('users/ana'))
    .toMatchObject({
      interests: { gaming: 1 },
      dailyProgress: { watchVideos: 1, likes: 1, shares: 1 },
      creatorNotifications: [AUTHOR],
      following: [AUTHOR],
    });
  const after = await backend.document(`publicaciones/${VIDEO}`);
  expect(after).toMatchObject({ views: Number(before?.views) + 1, savedBy: expect.arrayContaining(['ana']) });
  expect(after?.likedBy).toContainEqual(me);
  const notices = (await backend.documents('notifications')).filter(({ data }) => data.senderId === 'ana');
  expect(notices.map(({ data }) => `${data.type} ${data.recipientId}`).sort()).toEqual(['follow teo', 'like teo']);

  await action(page, 'like').click();
  await action(page, 'save').click();
  await button(page, 'Siguiendo').click();
  await expect(button(page, 'Seguir')).toBeVisible();
  await expect(button(page, 'Notificaciones')).toHaveAttribute('aria-pressed', 'false');
  await expect
    .poll(() => backend.document(`publicaciones/${VIDEO}`))
    .toMatchObject({ likedBy: before?.likedBy ?? [], savedBy: before?.savedBy ?? [] });
  await expect.poll(() => backend.document(`follows/ana_${AUTHOR}`)).toBeNull();
});

test('a refused like goes back', async ({ page, backend }) => {
  // The app writes other things meanwhile: these are refused as well.
  await backend.fault({ target: 'firestore/write', status: 'PERMISSION_DENIED', delayMs: 1500, times: 50 });
  await expect(action(page, 'like')).toHaveText(/9$/);
  await action(page, 'like').click();
  await expect(action(page, 'like')).toHaveText(/10$/);
  await expect(action(page, 'like')).toHaveAttribute('aria-pressed', 'false');
  await expect(action(page, 'like')).toHaveText(/9$/);
});

test('offline a like, a save and the bell go back', async ({ page, context }) => {
  await button(page, 'Seguir').click();
  await expect(button(page, 'Siguiendo')).toHaveAttribute('aria-busy', 'false');

  await context.setOffline(true);
  for (const [control, message] of [
    [action(page, 'like'), 'No se pudo actualizar el Me gusta.'],
    [button(page, 'Notificaciones'), 'Comprueba tu conexión'],
  ] as const) {
    await control.click();
    await expect(page.getByRole('alert').filter({ hasText: message })).toBeVisible({ timeout: 25_000 });
    await expect(control).toHaveAttribute('aria-pressed', 'false');
  }
  await action(page, 'save').click();
  await button(page, 'OK').click({ timeout: 25_000 });
  await expect(action(page, 'save')).toHaveAttribute('aria-pressed', 'false');
});

test('somebody reports a video', async ({ page, backend }) => {
  await action(page, 'report').click();
  await page.getByRole('radio', { name: 'Spam' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Denunciar' }).click();
  await expect(page.getByText('Reporte enviado')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const [report] = await backend.calls('safetyAction');
  expect(report).toMatchObject({
    ok: true,
    data: { action: 'report', kind: 'video', id: VIDEO, collection: 'publicaciones', reason: 'spam' },
  });
});

test('somebody puts a video into a new playlist, and plays another one', async ({ page, backend }) => {
  await action(page, 'add-playlist').click();
  await button(page, 'Crear nueva playlist').click();
  await page.getByLabel('Ponle un nombre').fill(' Noche ');
  await button(page, 'Crear playlist').click();
  await expect(page.getByText('La playlist fue creada y el video se agregó correctamente.')).toBeVisible();
  await button(page, 'OK').click();
  const created = (await backend.documents('playlists')).find(({ data }) => data.ownerId === 'ana');
  expect(created?.data).toMatchObject({ name: 'Noche', videoIds: [VIDEO], videoCount: 1 });
  expect(created?.data.thumbnail).toContain('/media/');

  // The first is another's who is blocked, the second was withdrawn.
  const videoIds = ['lado-b-el-bueno', 'ultima-curva', 'lluvia-en-la-ventana', VIDEO];
  await backend.put('users/ana/safetyPreferences/main', { blockedUsers: ['bruno'] });
  await backend.patch('publicaciones/ultima-curva', { moderation: { status: 'rejected' } });
  await backend.put('playlists/rain', { ownerId: 'ana', ownerRef: me, name: 'Lluvia', videoIds, videoCount: 4 });
  await action(page, 'my-playlists').click();
  await button(page, 'Reproducir: Lluvia').click();
  await expect(page.getByRole('heading', { name: 'Lluvia en la ventana' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/lluvia-en-la-ventana/);
  await expect.poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)).toBe(false);
});

test('a like and a follow that a block refuses say so', async ({ page, backend }) => {
  await backend.put(`users/${AUTHOR}/safetyPreferences/main`, { blockedUsers: ['ana'] });
  await button(page, 'Seguir').click();
  await expect(page.getByText('No se pudo actualizar el seguimiento.')).toBeVisible();
  await expect(button(page, 'Seguir')).toBeVisible();
  await action(page, 'like').click();
  await expect(page.getByText('No se pudo actualizar el Me gusta.')).toBeVisible();
  await expect(action(page, 'like')).toHaveAttribute('aria-pressed', 'false');
});

test('the playlist sheets tell of failures, and one that is creating stays open', async ({ page, backend }) => {
  // The fault is meant for the playlists alone.
  await expect(page.getByRole('heading', { name: 'Sigue viendo' })).toBeVisible();
  await backend.fault({ target: 'firestore/read', status: 'PERMISSION_DENIED', times: 50 });
  await action(page, 'my-playlists').click();
  const retry = page.getByRole('dialog').getByRole('button', { name: 'Reintentar' });
  await expect(retry).toBeVisible();
  await backend.fault({ target: 'firestore/read', times: 0 });
  await retry.click();
  await expect(page.getByText('Aún no tienes playlists')).toBeVisible();

  await button(page, 'Crear playlist').click();
  const name = page.getByLabel('Ponle un nombre');
  await name.fill('Favorites');
  // The first attempt never gets an answer.
  await page.route(/:commit/, () => undefined);
  await button(page, 'Crear playlist').click();
  await page.keyboard.press('Escape');
  await expect(page.getByText('No se pudo completar')).toBeVisible({ timeout: 15_000 });
  await button(page, 'OK').click();
  await expect(name).toHaveValue('Favorites');

  await page.unroute(/:commit/);
  await button(page, 'Crear playlist').click();
  await expect(button(page, 'Reproducir: Favorites')).toBeVisible();
  expect((await backend.documents('playlists')).filter(({ data }) => data.ownerId === 'ana')).toHaveLength(1);
});
