import type { Page } from '@playwright/test';
import { composer, putChat } from './support/chat.ts';
import { choose } from './support/files.ts';
import { expectPlaying, playing, skipToEnd } from './support/player.ts';
import { expect, signIn, test } from './support/test.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).filter({ visible: true });
const dialog = (page: Page) => page.getByRole('dialog');
const tile = (page: Page, title: string) => page.getByTestId('profile-tile').and(page.getByLabel(title));
const play = (page: Page, title: string) => link(page, `Reproducir ${title}`).first().click();

async function expectSilence(page: Page): Promise<void> {
  await expect.poll(() => playing(page)).not.toMatchObject({ isPlaying: true });
}

test('an evening: each step can be taken back, nothing sounds unseen, and no typed word is lost', async ({
  page,
  backend,
}) => {
  test.setTimeout(180_000);
  const picture = `${backend.origin}/media/photo-desk.jpg`;
  await backend.account({ uid: 'ana', profile: { display_name: 'Ana', username: 'ana', following: ['beto'] } });
  await backend.account({ uid: 'beto', profile: { display_name: 'Beto', followers: ['ana'], photo_url: picture } });
  const published = {
    ...{ userRef: { $ref: 'users/beto' }, userId: 'beto', visibility: 'public', moderation: { status: 'approved' } },
    ...{ deleted: false, status: 'active' },
  };
  for (const [index, clip] of ['night-drive', 'piano', 'code'].entries()) {
    await backend.put(`publicaciones/${clip}`, {
      ...{ ...published, title: clip, createdAt: { $time: -60_000 * (index + 1) } },
      compressedVideo: `${backend.origin}/media/${clip}.mp4`,
      thumbnail: `${backend.origin}/media/${clip}.jpg`,
    });
  }
  await backend.put('posts/walk', { ...published, text: 'De paseo', type: 'image', createdAt: { $time: -600_000 } });
  await putChat(backend, 'chat', ['ana', 'beto'], 1);
  await backend.reviewMode('hold');
  await signIn(page, 'ana');

  await test.step('a menu over home', async () => {
    await button(page, 'Opciones de video').first().click();
    await expect(dialog(page)).toBeVisible();
    await page.goBack();
    await expect(dialog(page)).toHaveCount(0);
  });

  await test.step('a comment that is being written when the clip ends', async () => {
    await play(page, 'night-drive');
    await expectPlaying(page, 'night-drive.mp4');
    await page.getByTestId('video-action-save').click();
    await page.getByTestId('video-action-like').click();
    await page.getByTestId('video-action-comment').click();
    await page.getByRole('textbox').fill('Me recuerda a');
    await skipToEnd(page);
    await expectSilence(page);
    await page.goBack();
    await expect(dialog(page)).toHaveCount(0);
    await expect.poll(async () => (await playing(page))?.source, { timeout: 20_000 }).not.toBe('night-drive.mp4');
    await page.goBack();
    await expect(tab(page, 'Inicio')).toBeVisible();
    await expectSilence(page);
  });

  await test.step('the author of a video, and their picture', async () => {
    await play(page, 'night-drive');
    await expectPlaying(page, 'night-drive.mp4');
    await page.getByRole('link', { name: /beto/i }).click();
    await expectSilence(page);
    await button(page, 'Ver foto de perfil').click();
    await page.goBack();
    await expect(button(page, 'Cerrar foto')).toHaveCount(0);
    await expect(page).toHaveURL(/user\/beto/);
    await page.goBack();
    await expectPlaying(page, 'night-drive.mp4');
    await page.getByTestId('video-action-comment').click();
    await expect(page.getByRole('textbox')).toHaveValue('Me recuerda a');
    await page.goBack();
  });

  await test.step('a video that has gone meanwhile', async () => {
    const related = page.getByTestId('related-video').filter({ hasText: 'code' });
    await expect(related).toBeVisible();
    await backend.remove('publicaciones/code');
    await related.getByRole('link', { name: 'Reproducir code' }).click();
    await expect(page.getByText('Video no disponible')).toBeVisible();
    await expectSilence(page);
    await page.goBack();
    await expect(tab(page, 'Inicio')).toBeVisible();
  });

  await test.step('a post, left half written and edited later', async () => {
    await tab(page, 'Comunidad').click();
    await button(page, 'Crear publicación').click();
    await page.getByRole('textbox').fill('Mi rincón');
    await choose(page, 'Imagen Comparte una foto', 'photo-desk.jpg');
    await page.goBack();
    await button(page, 'Crear publicación').click();
    await expect(page.getByRole('textbox')).toHaveValue('Mi rincón');
    await button(page, 'Compartir publicación').click();
    await button(page, 'Listo').click();
    await expect(page.getByRole('article').filter({ hasText: 'Mi rincón' })).toContainText('En procesamiento');
  });

  await test.step('its edit, which asks before it is lost', async () => {
    await tab(page, 'Perfil').click();
    await tab(page, 'Fotos').click();
    await button(page, 'Opciones de publicación: Mi rincón').press('Enter');
    await button(page, 'Editar publicación').click();
    await page.getByRole('textbox', { name: '¿Qué quieres compartir?' }).fill('Mi mesa');
    await page.goBack();
    await button(page, 'Descartar').click();
    await expect(tab(page, 'Fotos')).toBeVisible();
  });

  await test.step('a message, left half written', async () => {
    await button(page, 'Abrir menú').click();
    await button(page, 'Mensajes').click();
    await button(page, /^Beto/).click();
    await composer(page).fill('Oye,');
    await page.goBack();
    await button(page, /^Beto/).click();
    await expect(composer(page)).toHaveValue('Oye,');
    await page.goBack();
    await page.goBack();
    await page.goBack();
    await expect(tab(page, 'Perfil')).toBeVisible();
  });

  await test.step('a short, cut once more before it goes out', async () => {
    await tab(page, 'Shorts').click();
    await button(page, 'Cargar').click();
    await button(page, 'Galería').click();
    await choose(page, 'Video', 'keepy-uppy.mp4');
    const next = button(page, 'Siguiente');
    await next.click();
    await page.getByLabel('Título').fill('Cien toques');
    await page.getByRole('radio', { name: 'Otros' }).click();
    await page.goBack();
    await next.click();
    await expect(page.getByLabel('Título')).toHaveValue('Cien toques');
    await button(page, 'Publicar short').click();
    await expect(page.getByText('Short enviado')).toBeVisible();
    await button(page, 'OK').click();
  });

  await test.step('the notice of a comment', async () => {
    const notice = { recipientId: 'ana', senderId: 'beto', senderName: 'Beto', type: 'comment', read: false };
    await backend.put('notifications/comment', { ...notice, postId: 'walk', createdAt: { $time: -1000 } });
    await page.getByRole('tab', { name: 'Actividad' }).click();
    await link(page, /^Beto comentó/).click();
    await expect(page.getByRole('heading', { name: /^Comentarios/ })).toBeVisible();
    await page.goBack();
    await expect(dialog(page)).toHaveCount(0);
    await expect(page).toHaveURL(/\/post\/walk/);
    await page.goBack();
    await expect(page).toHaveURL('/activity');
  });

  await test.step('the profile, which has what was made and saved', async () => {
    await tab(page, 'Perfil').click();
    await expect(button(page, 'Editar perfil')).toBeVisible();
    await tab(page, 'Shorts').click();
    await tile(page, 'Cien toques, En procesamiento').click();
    await expect(page.getByText(/^Tu publicación está en revisión/)).toBeVisible();
    await page.goBack();
    const [short] = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'short');
    await backend.decide(`publicaciones/${short?.id}`);
    await expect(tile(page, 'En procesamiento')).toHaveCount(0);
    await tile(page, 'Cien toques').click();
    await expectPlaying(page);
    await link(page, 'Ana @ana').click();
    await expect(button(page, 'Editar perfil')).toHaveCount(1);
    await expectSilence(page);
    await page.goBack();
    await expectPlaying(page);
    await page.goBack();
    await expectSilence(page);
    await tab(page, 'Guardados').click();
    await tile(page, 'night-drive').click();
    await expectPlaying(page, 'night-drive.mp4');
    await page.goBack();
    await expect(tab(page, 'Guardados')).toBeVisible();
  });
});
