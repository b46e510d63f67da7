import type { Page } from '@playwright/test';
import type { Fields, TestBackend } from './support/backend.ts';
import { expect, scrollTo, signIn, test } from './support/test.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tile = (page: Page, title: string) => page.getByTestId('profile-tile').and(page.getByLabel(title));
const card = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text });
const status = (state: string) => ({ moderation: { status: state } });

/** The files that play, in whatever order. */
const playing = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('video')].filter((it) => !it.paused).map((it) => it.src.split('/').at(-1)),
  );

/** As the review leaves a video: before its decision, nothing can be played. */
const waiting = { ...status('pending'), videoPath: 'gs://bucket/staged.mp4', processed: false };
const approved = ({ origin }: TestBackend) => ({
  ...status('approved'),
  videoPath: `${origin}/media/piano.mp4`,
  processed: true,
});

async function publish(backend: TestBackend, path: string, text: string, fields: Fields): Promise<void> {
  await backend.put(path, {
    ...{ userRef: { $ref: 'users/ana' }, title: text, text, visibility: 'public', deleted: false, status: 'active' },
    ...{ thumbnail: `${backend.origin}/media/piano.jpg`, createdAt: { $time: -60_000 }, ...fields },
  });
}

test.beforeEach(async ({ backend }) => {
  await backend.reviewMode('hold');
  await backend.account({ uid: 'ana', profile: { display_name: 'Ana', username: 'ana' } });
});

test('an own video tells that it waits, and plays once it is approved', async ({ page, backend }) => {
  await publish(backend, 'publicaciones/new', 'Recién subido', waiting);
  await publish(backend, 'publicaciones/older', 'De ayer', { ...waiting, createdAt: { $time: -86_400_000 } });
  await publish(backend, 'publicaciones/short', 'Corto nuevo', { ...waiting, contentType: 'short' });
  await publish(backend, 'publicaciones/edited', 'Con otro título', { ...approved(backend), ...status('pending') });
  const refused = { ...approved(backend), ...status('rejected'), createdAt: { $time: -3_600_000 } };
  for (let index = 0; index < 10; index++) await publish(backend, `publicaciones/refused${index}`, 'No', refused);
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await expect(card(page, 'Recién subido')).toContainText('En procesamiento');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await expect(tile(page, 'Recién subido')).toContainText('En procesamiento');
  // Each that waits is watched, not only the newest, and before any that was refused.
  await backend.patch('publicaciones/older', approved(backend));
  await expect(tile(page, 'De ayer')).not.toContainText('En procesamiento');

  await tile(page, 'Con otro título').click();
  await expect.poll(() => playing(page)).toEqual(['piano.mp4']);
  await page.goto('/video/new');
  await expect(page.getByText('Tu publicación estará disponible cuando termine la revisión.')).toBeVisible();
  await backend.patch('publicaciones/new', approved(backend));
  await expect.poll(() => playing(page)).toEqual(['piano.mp4']);

  await page.goto('/shorts/short');
  await expect(page.getByText('En procesamiento')).toBeVisible();
  await backend.patch('publicaciones/short', approved(backend));
  await expect.poll(() => playing(page)).toEqual(['piano.mp4']);
});

test('an upload that has failed says so until it is tried again elsewhere, and can be deleted', async ({
  page,
  backend,
}) => {
  const broken = { thumbnail: null, videoPath: null, processed: false, videoProcessingStatus: 'error' };
  await publish(backend, 'publicaciones/clip', 'Mi video', { ...broken, ...status('pending') });
  await publish(backend, 'publicaciones/short', 'Mi corto', { ...broken, contentType: 'short' });
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  for (const [state, label] of [
    ['error', 'No se pudo enviar'],
    ['uploading', 'En procesamiento'],
    ['error', 'No se pudo enviar'],
  ] as const) {
    await backend.patch('publicaciones/clip', { videoProcessingStatus: state, uploadedAt: { $time: 0 } });
    await expect(tile(page, 'Mi video')).toContainText(label);
  }
  for (const [section, title] of [
    ['Videos', 'Mi video'],
    ['Shorts', 'Mi corto'],
  ] as const) {
    await page.goto('/profile');
    await page.getByRole('tab', { name: section }).click();
    await expect(tile(page, title)).toContainText('No se pudo enviar');
    await tile(page, title).click();
    await expect(page.getByText('No se pudo enviar').last()).toBeVisible();
    await button(page, 'Eliminar').click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Eliminar' }).click();
    await expect(page).toHaveURL('/profile');
    await expect(tile(page, title)).toHaveCount(0);
  }
  expect(await backend.documents('publicaciones')).toEqual([]);
});

for (const [state, label] of Object.entries({
  rejected: 'Rechazado',
  flagged: 'Oculto',
  hidden: 'Suspendido temporalmente',
})) {
  test(`an own publication that is ${state} says so, and leads to the reasons`, async ({ page, backend }) => {
    await publish(backend, 'publicaciones/clip', 'Mi video', { ...approved(backend), ...status(state) });
    await publish(backend, 'posts/photo', 'Mi foto', { type: 'image', ...status(state) });
    await signIn(page, 'ana');
    await page.getByRole('tab', { name: 'Comunidad' }).click();
    if (state === 'hidden') await expect(page.getByText('Aún no hay contenido')).toBeVisible();
    else await expect(page.getByRole('article')).toHaveText([new RegExp(label), new RegExp(label)]);

    for (const address of ['/post/photo', '/video/clip']) {
      await page.goto(address);
      await expect(page.getByText(label)).toBeVisible();
      await button(page, /Seguridad y preferencias/).click();
      await expect(page).toHaveURL(/\/menu\/safety/);
    }
    await page.goto('/profile');
    await expect(tile(page, 'Mi video')).toContainText(label);
    await tile(page, 'Mi video').click();
    await expect(page).toHaveURL(/\/menu\/safety/);
    await button(page, 'Volver').click();
    await expect(tile(page, 'Mi video')).toContainText(label);
    await backend.patch('publicaciones/clip', approved(backend));
    await expect(tile(page, 'Mi video')).not.toContainText(label);
  });
}

test('what is saved and liked on a page stands in the profiles, and can be taken out there', async ({
  page,
  backend,
}) => {
  await backend.account({ uid: 'beto', profile: { display_name: 'Beto' } });
  await publish(backend, 'publicaciones/clip', 'Para luego', {
    ...approved(backend),
    userRef: { $ref: 'users/beto' },
  });
  const words = { userRef: { $ref: 'users/beto' }, type: 'image', thumbnail: null, ...status('approved') };
  await publish(backend, 'posts/words', 'Solo palabras', words);
  await signIn(page, 'ana');
  await page.goto('/post/words');
  await button(page, 'Guardar publicación').click();
  await expect(page.getByText('Guardado para ver después')).toBeVisible();
  await page.goto('/video/clip');
  await button(page, 'Guardar').click();
  await button(page, 'Me gusta').click();
  await expect(button(page, 'Guardado')).toBeVisible();
  await expect.poll(() => backend.document('users/beto')).toMatchObject({ likes: 1 });

  await page.goto('/profile');
  await page.getByRole('tab', { name: 'Guardados' }).click();
  await expect(page.getByTestId('profile-tile')).toHaveCount(2);
  for (const title of ['Para luego', 'Solo palabras']) {
    await tile(page, title).focus();
    await button(page, `Quitar de guardados: ${title}`).press('Enter');
    await expect(tile(page, title)).toHaveCount(0);
  }
  expect(await backend.documents('postSaves')).toEqual([]);
  await page.goto('/video/clip');
  await expect(button(page, 'Guardar')).toBeVisible();
});

test('an old text can be deleted, though it has no picture and many photos have followed', async ({
  page,
  backend,
}) => {
  const older = { type: 'image', images: [], createdAt: { $time: -90_000_000 } };
  await publish(backend, 'posts/words', 'Solo palabras', { ...approved(backend), ...older, thumbnail: null });
  for (let index = 0; index < 55; index++) {
    await publish(backend, `posts/photo${index}`, `Foto ${index}`, { ...status('approved'), contentType: 'photo' });
  }
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await page.getByRole('tab', { name: 'Fotos' }).click();
  await scrollTo(page, tile(page, 'Solo palabras'));
  await expect(tile(page, 'Solo palabras')).toHaveText('Solo palabras');
  await button(page, 'Opciones de publicación: Solo palabras').press('Enter');
  await button(page, 'Eliminar publicación').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Eliminar' }).click();
  await expect.poll(() => backend.document('posts/words')).toBeNull();
  await expect(tile(page, 'Solo palabras')).toHaveCount(0);
});

test('whoever edits an old photo returns to it, and one that is deleted while older ones are read stays away', async ({
  page,
  backend,
}) => {
  for (let index = 0; index < 120; index++) {
    const photo = { ...approved(backend), contentType: 'photo', createdAt: { $time: -60_000 * index } };
    await publish(backend, `posts/photo${index}`, `Foto ${index}.`, photo);
  }
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await page.getByRole('tab', { name: 'Fotos' }).click();
  await scrollTo(page, tile(page, 'Foto 70.'));
  await button(page, 'Opciones de publicación: Foto 70.').press('Enter');
  await button(page, 'Editar publicación').click();
  await page.getByLabel('¿Qué quieres compartir?').fill('Otra descripción');
  await button(page, 'Guardar').click();
  await expect(tile(page, 'Foto 70.')).toContainText('En procesamiento');
  await expect(tile(page, 'Foto 70.')).toBeInViewport();

  await backend.fault({ target: 'firestore/read', delayMs: 4000 });
  await scrollTo(page, tile(page, 'Foto 99.'));
  await button(page, 'Opciones de publicación: Foto 99.').press('Enter');
  await button(page, 'Eliminar publicación').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Eliminar' }).click();
  await expect(tile(page, 'Foto 99.')).toHaveCount(0);
  await expect(tile(page, 'Foto 100.')).toBeAttached();
  await expect(tile(page, 'Foto 99.')).toHaveCount(0);
});
