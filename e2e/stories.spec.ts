import type { Page } from '@playwright/test';
import { choose } from './support/files.ts';
import { expectPlaying, skipToEnd } from './support/player.ts';
import { expect, signIn, test } from './support/test.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name, exact: true });
const openCommunity = (page: Page) => page.getByRole('tab', { name: 'Comunidad' }).click();

test.beforeEach(async ({ page, backend }) => {
  await backend.account({ uid: 'ana', profile: { display_name: 'Ana', followers: ['beto'] } });
  await backend.account({ uid: 'beto', profile: { display_name: 'Beto', username: 'beto', following: ['ana'] } });
  await signIn(page, 'ana');
  await openCommunity(page);
});

test('Ana posts a story, Beto likes and answers it, and she deletes it', async ({ page, backend, newPerson }) => {
  await link(page, 'Crear historia').click();
  await choose(page, 'Elegir contenido', 'photo-concert.jpg');
  await button(page, 'Compartir historia').click();
  await expect(page.getByText('1 visualización')).toBeVisible();

  const beto = await newPerson();
  await signIn(beto, 'beto');
  await openCommunity(beto);
  await link(beto, 'Ver historia de Ana').click();
  await expect(beto.getByTestId('story-media').locator('img')).toHaveJSProperty('complete', true);
  await button(beto, /^Me gusta/).click();
  await beto.getByLabel('Responder...').fill(' ¡Qué noche! ');
  await button(beto, 'Enviar').click();
  await button(beto, 'OK').click();
  await button(beto, 'Siguiendo').click();
  await expect(button(beto, 'Seguir')).toHaveAttribute('aria-busy', 'false');
  await button(beto, 'Seguir').click();
  await expect.poll(() => backend.documents('notificaciones')).toMatchObject([{ data: { senderRef: '/users/beto' } }]);
  await button(beto, 'Siguiente historia').click();
  await expect(beto).toHaveURL('/community');

  await button(page, /^Ver respuestas/).click();
  await expect(link(page, 'beto: ¡Qué noche!')).toBeVisible();
  await page.keyboard.press('Escape');
  expect(await backend.documents('stories')).toMatchObject([
    { data: { views: ['ana', 'beto'], likes: ['beto'], replies: 1, mediaType: 'image' } },
  ]);
  await button(page, 'Eliminar historia').click();
  await button(page, 'Eliminar').click();
  await expect(button(beto, 'Ana, sin historia disponible')).toBeVisible();

  await button(page, 'Seguir a Beto').click();
  await button(page, 'Ver contenido de Beto').click();
  await expect(page.getByText('Videos y publicaciones de este creador')).toBeVisible();
  await expect.poll(() => backend.document('users/beto')).toMatchObject({ followers: ['ana'] });
});

test('quick taps move one story each, and after the last one open nothing on the page beneath', async ({
  page,
  backend,
}) => {
  const stories = ['photo-concert', 'photo-desk', 'photo-guitar'];
  for (const [place, photo] of stories.entries()) {
    await backend.put(`stories/${photo}`, {
      ...{ userId: 'ana', mediaType: 'image', mediaUrl: `${backend.origin}/media/${photo}.jpg` },
      ...{ visibility: 'public', moderation: { status: 'approved' }, expiresAt: { $time: 3_600_000 - place } },
    });
  }
  const beneath = await page.getByText('Descubrir creadores').boundingBox();
  await link(page, 'Ver tu historia').click();
  await expect(button(page, 'Siguiente historia')).toBeVisible();
  // On a busy machine the taps would be too far apart to count as quick.
  await page.clock.setFixedTime(Date.now());
  for (const _ of [...stories, 'one too many']) {
    await page.touchscreen.tap(260, beneath?.y ?? 0);
    await page.waitForTimeout(60);
  }
  await expect
    .poll(() => backend.documents('stories'))
    .toMatchObject(stories.map(() => ({ data: { views: ['ana'] } })));
  await expect(page).toHaveURL('/community');
});

test('in a wide window, the preview of a story is as wide as the story', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  await link(page, 'Crear historia').click();
  await choose(page, 'Elegir contenido', 'photo-concert.jpg');
  const preview = await page.locator('img[src^="blob:"]').boundingBox();
  await button(page, 'Compartir historia').click();
  const story = page.getByTestId('story-media').locator('img');
  await expect(story).toBeVisible();
  expect(await story.boundingBox()).toEqual(preview);
});

test('a new story tells its author that it waits, shows once it is approved, and makes room when it is rejected', async ({
  page,
  backend,
}) => {
  await backend.reviewMode('hold');
  await link(page, 'Crear historia').click();
  await choose(page, 'Elegir contenido', 'photo-concert.jpg');
  await button(page, 'Compartir historia').click();
  await expect(page.getByText('En procesamiento')).toBeVisible();
  await button(page, 'Cerrar historia').click();
  await link(page, 'Ver tu historia').click();
  await expect(page.getByText('En procesamiento')).toBeVisible();

  const [story] = await backend.documents('stories');
  await backend.decide(`stories/${story?.id}`);
  await expect(page.getByTestId('story-media').locator('img')).toHaveJSProperty('complete', true);
  await expect(page.getByText('1 visualización')).toBeVisible();
  // A story that is only marked as deleted doesn't count.
  await backend.put('stories/deleted', { userId: 'ana', deleted: true, expiresAt: { $time: 3_600_000 } });
  await backend.decide(`stories/${story?.id}`, 'rejected');
  await expect(page.getByText('Rechazado')).toBeVisible();
  await button(page, 'Cerrar historia').click();
  await expect(link(page, 'Crear historia')).toBeVisible();
});

test('a video story that has ended plays again at one press, and Escape closes it but keeps the reply', async ({
  page,
  backend,
}) => {
  await backend.put('stories/piano', {
    ...{ userId: 'ana', mediaType: 'video', mediaUrl: `${backend.origin}/media/piano.mp4` },
    ...{ visibility: 'public', moderation: { status: 'approved' }, expiresAt: { $time: 3_600_000 } },
  });
  await link(page, 'Ver tu historia').click();
  await expectPlaying(page);
  await skipToEnd(page);
  await button(page, 'Reproducir').click();
  await expectPlaying(page);

  const reply = page.getByLabel('Responder...');
  await reply.fill('A medio escribir');
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/community');
  await link(page, 'Ver tu historia').click();
  await expect(reply).toHaveValue('A medio escribir');
});

test('a long answer to a story unfolds, and leads to who wrote it', async ({ page, backend }) => {
  const approved = { moderation: { status: 'approved' }, createdAt: { $time: 0 } };
  await backend.put('stories/night', {
    ...{ userId: 'ana', mediaType: 'image', mediaUrl: `${backend.origin}/media/photo-concert.jpg`, replies: 1 },
    ...{ visibility: 'public', expiresAt: { $time: 3_600_000 }, ...approved },
  });
  const message = 'W'.repeat(499);
  const sender = { senderId: 'beto', senderUsername: 'beto' };
  await backend.put('storyReplies/long', { storyId: 'night', receiverId: 'ana', ...sender, message, ...approved });
  await link(page, 'Ver tu historia').click();
  await button(page, /^Ver respuestas/).click();
  const answer = link(page, `beto: ${message}`);
  const height = async () => (await answer.boundingBox())?.height ?? 0;
  const folded = await height();
  await button(page, 'Ver más').click();
  await expect.poll(height).toBeGreaterThan(folded + 100);
  await button(page, 'Mostrar menos').click();
  await expect.poll(height).toBe(folded);
  await answer.click();
  await expect(page).toHaveURL('/user/beto');
});

test('a deletion that ends late leaves the user where they are by then', async ({ page, backend }) => {
  await link(page, 'Crear historia').click();
  await choose(page, 'Elegir contenido', 'photo-concert.jpg');
  await button(page, 'Compartir historia').click();
  await expect.poll(() => backend.documents('stories')).toMatchObject([{ data: { views: ['ana'] } }]);

  await backend.fault({ target: 'firestore/write', delayMs: 2500 });
  const answer = page.waitForResponse(/documents:commit/);
  await button(page, 'Eliminar historia').click();
  await button(page, 'Eliminar').click();
  await button(page, 'Cerrar historia').click();
  await link(page, 'Ver perfil de Beto').click();
  await answer;
  await page.waitForTimeout(500);
  await expect(page).toHaveURL('/user/beto');
  expect(await backend.documents('stories')).toEqual([]);
});

test('Ana publishes a post and a photo short with sound, and edits it', async ({ page, backend, newPerson }) => {
  await button(page, 'Crear publicación').click();
  await page.getByLabel('¿Qué quieres compartir?').fill('Ensayo de hoy');
  await choose(page, 'Imagen Comparte una foto', 'photo-guitar.jpg');
  await button(page, 'Compartir publicación').click();
  await button(page, 'Listo').click();
  await expect(page.getByRole('article').getByText('Ensayo de hoy')).toBeVisible();
  await expect(page.getByLabel('Abrir cámara')).toHaveCount(1);

  await page.goto('/create/photos');
  await choose(page, 'Agregar fotos', 'photo-synth.jpg', 'photo-records.jpg');
  await page.getByLabel('Título', { exact: true }).fill('Mi rincón');
  await choose(page, 'Usar audio de un video propio', 'pulse.mp4');
  await expect(button(page, 'Quitar audio')).toBeVisible();
  await button(page, 'Publicar fotos').click();
  await button(page, 'Listo').click();
  await expect(page.getByText('Lo último de tus seguidos')).toBeVisible();

  const beto = await newPerson();
  await signIn(beto, 'beto');
  await openCommunity(beto);
  await expect(beto.getByText('Mi rincón')).toBeVisible();
  await expect(button(beto, 'Reproducir audio')).toBeVisible();
  await expect(beto.getByText('Ensayo de hoy')).toBeAttached();

  const short = (await backend.documents('posts')).find(({ data }) => data.shortFormat === 'photos');
  const [, second] = (short?.data.images ?? []) as string[];
  await beto.goto(`/manage-post/${short?.id}`);
  await expect(beto.getByText('No puedes editar esta publicación.')).toBeVisible();
  await page.goto(`/manage-post/${short?.id}`);
  await page.getByLabel('¿Qué quieres compartir?').fill('Mi rincón, ordenado');
  await button(page, 'Eliminar foto').first().click();
  await button(page, 'Guardar').click();
  await expect
    .poll(() => backend.document(`posts/${short?.id}`))
    .toMatchObject({ text: 'Mi rincón, ordenado', images: [second], thumbnail: second, visibility: 'followers' });
});

test('a sound whose length never arrives is given up', async ({ page }) => {
  await page.addInitScript(() => Object.defineProperty(HTMLMediaElement.prototype, 'duration', { value: 0 }));
  await page.goto('/create/photos');
  await choose(page, 'Agregar fotos', 'photo-synth.jpg');
  // The photo pushes the buttons below it down.
  await expect(button(page, 'Eliminar foto')).toBeVisible();
  await page.getByLabel('Título', { exact: true }).fill('Mi rincón');
  await choose(page, 'Usar audio de un video propio', 'pulse.mp4');
  await expect(page.getByText('No se pudo seleccionar el audio.')).toBeVisible({ timeout: 20_000 });
  await button(page, 'OK').click();
  await expect(button(page, 'Publicar fotos')).toBeEnabled();
});
