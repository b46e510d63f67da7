import { choose, readSlowly } from './support/files.ts';
import { expect, signIn, test } from './support/test.ts';

const LONG_DESCRIPTION = 'palabra '.repeat(150).trim();

test.beforeEach(async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  await backend.reviewMode('hold');
  await signIn(page, 'ana');
});

test('Ana edits her published video, which goes back to review', async ({ page, backend }) => {
  await backend.put('publicaciones/gol', {
    ...{ title: 'Viejo', description: LONG_DESCRIPTION, category: 'Deportes', hashtags: ['#reto'] },
    ...{ userRef: { $ref: 'users/ana' }, moderation: { status: 'approved' }, searchKeywords: ['viejo'] },
  });
  await page.goto('/edit-video?id=gol');
  const description = page.getByLabel('Descripción');
  const save = page.getByRole('button', { name: 'Guardar cambios' }).last();
  await expect(description).toHaveValue(LONG_DESCRIPTION);
  await description.fill(`${LONG_DESCRIPTION}!`);
  await expect(page.getByText('El máximo es de 1000 caracteres.')).toBeVisible();
  await expect(save).toBeDisabled();
  await description.fill(LONG_DESCRIPTION);

  await page.getByLabel('Título').fill(' Qué gol ');
  await page.getByRole('switch', { name: 'Permitir comentarios' }).click();
  await readSlowly(page);
  await choose(page, 'Cambiar', 'photo-court.jpg');
  await save.click();
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();
  expect(await backend.document('publicaciones/gol')).toMatchObject({
    ...{ text: 'Qué gol', title: 'Qué gol', description: LONG_DESCRIPTION, commentsEnabled: false },
    ...{ thumbnail: expect.stringMatching(/^gs:/), moderation: { status: 'pending' }, searchTitle: 'que gol' },
    searchKeywords: ['que gol', 'que', 'gol', LONG_DESCRIPTION, 'palabra', 'deportes', '#reto'],
  });
});

test("a short's new thumbnail is as tall as the short", async ({ page, backend }) => {
  const short = { title: 'Corto', contentType: 'short', userRef: { $ref: 'users/ana' } };
  await backend.put('publicaciones/corto', { ...short, moderation: { status: 'approved' } });
  await page.goto('/edit-video?id=corto');
  await choose(page, 'Cambiar', 'photo-court.jpg');
  const picture = page.locator('img[src^="blob:"]').first();
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth / image.naturalHeight))
    .toBeCloseTo(9 / 16, 2);
});

test('nothing can be saved over what is not hers', async ({ page, backend }) => {
  const approved = { moderation: { status: 'approved' }, visibility: 'public' };
  await backend.put('publicaciones/ajeno', { text: 'De Beto', userRef: { $ref: 'users/beto' }, ...approved });
  for (const id of ['ajeno', 'ajeno/comments/uno']) {
    await page.goto(`/edit-video?id=${id}`);
    await expect(page.getByText('Publicación no encontrada')).toBeVisible();
    await expect(page.getByLabel('Guardar cambios')).toBeDisabled();
  }
});

test('the older form writes one record for each publication, after its uploads', async ({ page, backend }) => {
  const handedOver = new URLSearchParams({ video: `${backend.origin}/media/piano.mp4`, start: '1000', end: '3300' });
  await page.goto(`/(tabs)/create?${handedOver}`);
  await expect(page.getByText('0:03')).toBeVisible();
  await page.getByLabel('Título').fill('Nocturno');
  await page.getByLabel('Artista (opcional)').fill('Ana');
  await page.getByRole('button', { name: 'Quién puede ver este video' }).click();
  await page.getByRole('radio', { name: 'Solo yo' }).click();
  await choose(page, 'Editar portada', 'photo-synth.jpg');

  const publish = page.getByRole('button', { name: 'Publicar' });
  await backend.fault({ target: 'storage/upload', status: 'UNAVAILABLE' });
  await publish.click();
  await expect(page.getByText('No se pudo publicar')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  expect(await backend.documents('publicaciones')).toEqual([]);

  await publish.click();
  await expect(page.getByText('Tu video ya está disponible en Korvex.')).toBeVisible();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page).toHaveURL('/');
  const [record, ...others] = await backend.documents('publicaciones');
  expect(others).toEqual([]);
  expect(record?.data).toMatchObject({
    ...{ kind: 'video', title: 'Nocturno', artist: 'Ana', category: 'Música', visibility: 'private' },
    ...{ videoPath: expect.stringMatching(/^gs:/), imageUrl: expect.stringMatching(/^gs:/) },
    ...{ duration: 3, trimStart: 1000, trimEnd: 3300, shares: 0, reports: 0, userRef: { $ref: 'users/ana' } },
  });
});
