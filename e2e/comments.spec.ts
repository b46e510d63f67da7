/*
 * Takes a signed-in person through the comment sheet of a video page and of a post, and on to what
 * the page does once its video has ended. Backend data is put in place first, and sometimes
 * changed while a page is open, to see how the page takes a change it didn't make itself. The
 * helpers sign in, open the sheet, send a text and hand over a picture. Where the screen alone
 * can't tell what was written, the stored documents are read as well.
 */
import type { Locator, Page } from '@playwright/test';
import { readSlowly } from './support/files.ts';
import { expectPlaying, playing, skipToEnd } from './support/player.ts';
import { errorsOf, expect, questionsAtReload, signIn, test } from './support/test.ts';

const VIDEO = 'carretera-violeta';
const COMMENTS = `publicaciones/${VIDEO}/comments`;
const PICTURE = 'backend/media/files/photo-desk.jpg';

test.beforeEach(async ({ backend }) => {
  // The counts below start from the demo's data, for instance four comments under the video, so
  // the reset has to come before anything is added.
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana', profile: { username: 'ana' } });
});

/**
 * Exact, because one name can be part of another: "Emojis prémium" is also in "Fuego · Emojis
 * prémium", and a click that matches two buttons fails.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
const comment = (page: Page, text: string) => page.getByTestId('comment').filter({ hasText: text });

async function openVideo(page: Page, uid: string) {
  await signIn(page, uid);
  await page.goto(`/video/${VIDEO}`);
}

async function openComments(page: Page, uid: string) {
  await openVideo(page, uid);
  await page.getByTestId('video-action-comment').click();
}

async function send(page: Page, text: string) {
  await page.getByRole('textbox').fill(text);
  await button(page, 'Enviar comentario').click();
}

async function attach(page: Page, tool: string) {
  // The wait is set up before the click and awaited after it. Begun later, it could miss a chooser
  // that opened at once.
  const chooser = page.waitForEvent('filechooser');
  await button(page, tool).click();
  await (await chooser).setFiles(PICTURE);
}

test('Ana comments, Beto replies, and she likes, edits, deletes and reports', async ({ page, backend, newPerson }) => {
  test.slow();
  const errors = errorsOf(page);
  await backend.account({ uid: 'beto', profile: { username: 'beto' } });
  await backend.reviewMode('hold');
  await openComments(page, 'ana');
  await expect(page.getByRole('heading', { name: 'Comentarios 4' })).toBeVisible();

  await attach(page, 'Añadir GIF');
  await expect(page.getByText('Selecciona un GIF de tu galería.')).toBeVisible();
  await button(page, 'OK').click();
  await button(page, 'Emojis prémium').click();
  await button(page, 'Fuego · Emojis prémium').click();
  await readSlowly(page);
  await attach(page, 'Añadir imagen');
  // Whoever closes the sheet meanwhile finds the picture there again.
  await button(page, 'Cerrar comentarios').click();
  await page.getByTestId('video-action-comment').click();
  await send(page, 'Qué viaje');
  await expect(page.getByRole('textbox')).toHaveValue('');
  // In review mode "hold" the comment has been taken, as the emptied field shows, but isn't
  // listed. Switching to "auto" brings it into the open sheet without a reload.
  await expect(comment(page, 'Qué viaje')).toHaveCount(0);
  await backend.reviewMode('auto');
  await expect(comment(page, 'Qué viaje').getByRole('img', { name: 'Fuego' })).toBeInViewport();
  // An image that failed to load has a naturalWidth of 0, so this tells a real picture from a mere
  // img element.
  await expect(comment(page, 'Qué viaje').getByRole('img', { name: 'Imagen' })).not.toHaveJSProperty('naturalWidth', 0);

  // An edit that is broken off leaves nothing that a reload could lose.
  await button(page, 'Opciones del comentario').click();
  await button(page, 'Editar').click();
  await button(page, 'Cerrar comentarios').click();
  expect(await questionsAtReload(page)).toBe(0);
  await page.getByTestId('video-action-comment').click();

  const beto = await newPerson();
  await openComments(beto, 'beto');
  await comment(beto, 'Qué viaje').getByRole('button', { name: 'Responder' }).click();
  await expect(beto.getByPlaceholder('Escribe una respuesta...')).toBeFocused();
  await send(beto, 'Totalmente');
  await expect(comment(beto, 'Totalmente')).toContainText('Respuesta a @ana');
  await beto.close();

  // The demo's four, Ana's comment and Beto's reply make six. Her page hasn't been reloaded since
  // he wrote: the count has to reach a sheet that is already open.
  await expect(page.getByRole('heading', { name: 'Comentarios 6' })).toBeVisible();
  // Two threads have one reply each; hers is the upper one.
  await page.locator('[data-testid=comment-replies]:above(:text("Sin frenar"))').click();
  await comment(page, 'Totalmente').getByRole('button', { name: 'Me gusta' }).click();
  await expect(comment(page, 'Totalmente').getByRole('button', { name: 'Me gusta', pressed: true })).toContainText('1');

  await button(page, 'Opciones del comentario').click();
  await button(page, 'Editar').click();
  await expect(page.getByRole('textbox')).toHaveValue('Qué viaje');
  await send(page, 'Qué noche');
  await comment(page, 'Qué noche').getByRole('button', { name: 'Opciones del comentario' }).click();
  await button(page, 'Eliminar').click();
  // The menu and the question both have a button "Eliminar". Waiting for the question keeps the
  // second click from landing on the menu's.
  await expect(page.getByText('¿Quieres eliminar este comentario?')).toBeVisible();
  await button(page, 'Eliminar').click();
  await expect(comment(page, 'Qué noche')).toHaveCount(0);

  await comment(page, 'Totalmente').getByRole('button', { name: 'Seguridad y preferencias' }).click();
  await page.getByRole('button', { name: /^Reportar/ }).click();
  await page.getByRole('radio', { name: 'Spam' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Denunciar' }).click();
  await expect(page.getByText('Reporte enviado')).toBeVisible();

  const reply = (await backend.documents(COMMENTS)).find(({ data }) => data.userId === 'beto');
  expect(reply?.data).toMatchObject({ likedBy: ['ana'], likesCount: 1 });
  expect((await backend.calls('safetyAction')).at(-1)).toMatchObject({
    ok: true,
    data: { kind: 'comment', id: reply?.id, parentId: VIDEO },
  });
  // 4 + 1 + 1 - 1: the demo's comments, Ana's, Beto's reply, less the one she deleted. The reply
  // outlives the comment it answered.
  expect(await backend.document(`publicaciones/${VIDEO}`)).toMatchObject({ commentsCount: 5 });
  const notices = (await backend.documents('notifications'))
    .filter(({ data }) => data.senderId === 'ana' || data.senderId === 'beto')
    .map(({ data }) => `${data.senderId} ${data.type} ${data.recipientId}`);
  // The notice about her comment went with it.
  expect(notices.sort()).toEqual(['ana comment_like beto', 'beto comment teo', 'beto reply ana']);
  expect(errors).toEqual([]);
});

test('a long list comes by hundreds, and closed comments say so and keep the text', async ({ page, backend }) => {
  // An existing comment serves as the pattern, so that the copies have the fields the list asks
  // for. 4 + 110 gives 114, more than the hundred that come at first.
  const [{ data = {} } = {}] = await backend.documents(COMMENTS);
  await Promise.all(Array.from({ length: 110 }, (_, index) => backend.put(`${COMMENTS}/c${index}`, data)));
  await openComments(page, 'ana');
  // Closed only after the sheet is open: with comments off it wouldn't open at all, as the end of
  // this test shows.
  await backend.patch(`publicaciones/${VIDEO}`, { commentsEnabled: false });
  await expect(page.getByRole('heading', { name: 'Comentarios 100+' })).toBeVisible();
  // Sends the click straight to the button, without the scrolling into view and the checks of a
  // normal click.
  await button(page, 'Cargar más comentarios').dispatchEvent('click');
  await expect(page.getByRole('heading', { name: 'Comentarios 114' })).toBeVisible();
  await expect(button(page, 'Cargar más comentarios')).toHaveCount(0);

  // Whoever looks through the list by the wheel goes on writing.
  await page.getByRole('textbox').click();
  await page.getByTestId('comment').first().hover();
  await page.mouse.wheel(0, 2000);
  // The wheel call returns before the page has scrolled. This waits until something in the sheet
  // has moved off 0, otherwise the focus would be checked too early. If nothing ever scrolls, the
  // test runs into its timeout.
  await page.getByRole('dialog').evaluate(async (sheet) => {
    const parts = [...sheet.querySelectorAll('*')];
    // The list hears of it at the beginning of a frame.
    do await new Promise(requestAnimationFrame);
    while (parts.every(({ scrollTop }) => scrollTop === 0));
  });
  await expect(page.getByRole('textbox')).toBeFocused();

  await send(page, 'Hola');
  await expect(page.getByText('Comentarios desactivados')).toBeVisible();
  await button(page, 'OK').click();
  await expect(page.getByRole('textbox')).toHaveValue('Hola');
  await button(page, 'Cerrar comentarios').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByTestId('video-action-comment').click();
  await expect(page.getByRole('textbox')).toHaveValue('Hola');

  await page.reload();
  await page.getByTestId('video-action-comment').click();
  await expect(page.getByText('Comentarios desactivados')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('whoever comes by a notice reads at once that comments are off', async ({ page, backend }) => {
  const post = { type: 'image', text: 'Hola', userRef: { $ref: 'users/ana' }, visibility: 'public', deleted: false };
  // Comments can be switched off by either of two fields: allowComments here, commentsEnabled on
  // the demo's video.
  const closed = { ...post, moderation: { status: 'approved' }, allowComments: false };
  await backend.put('posts/closed', closed);
  await backend.put('publicaciones/short', { ...closed, contentType: 'short' });
  await backend.patch(`publicaciones/${VIDEO}`, { commentsEnabled: false });
  await signIn(page, 'ana');
  for (const address of [`video/videoDetailV2?id=${VIDEO}&`, 'video/videoDetailV2?id=short&', 'post/closed?']) {
    await page.goto(`/${address}comments=open`);
    await expect(page.getByText('Comentarios desactivados')).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
});

test('a comment of endless lines leaves room for the others', async ({ page, backend }) => {
  // 401 lines in 804 characters. The first 140 of these, used under the post, are still 69 lines.
  const text = `Hola${'\n.'.repeat(400)}`;
  const about = { createdAt: { $time: 0 }, moderation: { status: 'approved' }, text };
  await backend.put(`${COMMENTS}/tall`, { ...about, userId: 'teo', userName: 'Teo' });
  const post = {
    postRef: { $ref: 'posts/tall' },
    userRef: { $ref: 'users/ana' },
    visibility: 'public',
    deleted: false,
  };
  await backend.put('posts/tall', { ...about, ...post, text: 'Mira', type: 'image' });
  // So short that by its letters alone it would show whole.
  await backend.put('postComments/tall', { ...about, ...post, text: text.slice(0, 140) });
  // A row without a box counts as 0, which would also be below 500. So the wait for "Ver más" has
  // to come before such a check.
  const heightOf = async (row: Locator) => (await row.boundingBox())?.height ?? 0;

  await openComments(page, 'ana');
  const below = comment(page, 'Hola');
  await expect(button(page, 'Ver más')).toBeVisible();
  expect(await heightOf(below)).toBeLessThan(500);
  // Its beginning is out of sight by now.
  await button(page, 'Ver más').evaluate((it) => it.scrollIntoView());
  // Opened, the row has to grow downwards: from under 500 to over 5000 pixels with the same y, or
  // the reader would lose their place. The height is awaited first, since y is read just once.
  const before = await below.boundingBox();
  await button(page, 'Ver más').click();
  await expect.poll(() => heightOf(below)).toBeGreaterThan(5000);
  expect((await below.boundingBox())?.y).toBe(before?.y);

  await page.goto('/post/tall?comments=open');
  await expect(button(page, 'Ver más')).toBeVisible();
  expect(await heightOf(page.getByRole('dialog').getByRole('article'))).toBeLessThan(500);
});

test('comments outlast the end of their video, which then stays to be liked, and for good under another page', async ({
  page,
}) => {
  const end = async () => {
    await page.getByTestId('video-action-comment').click();
    await skipToEnd(page);
    await expect.poll(() => playing(page)).toMatchObject({ isPlaying: false });
  };
  await openVideo(page, 'ana');
  await end();
  await page.getByRole('textbox').fill('A medio escribir');
  // That nothing happens can't be awaited as a condition, so this and the later pauses are plain
  // time in which the page could wrongly move on.
  await page.waitForTimeout(1000);
  await button(page, 'Cerrar comentarios').click();
  await page.getByTestId('video-action-like').click();
  // With the sheet closed the page stays for a while and then goes on: three seconds after the
  // like it is still here, within twenty more it has left.
  await page.waitForTimeout(3000);
  await expect(page).toHaveURL(new RegExp(VIDEO));
  expect(await playing(page)).toMatchObject({ isPlaying: false });
  await expect(page).not.toHaveURL(new RegExp(VIDEO), { timeout: 20_000 });
  await expectPlaying(page);

  const next = page.url();
  await end();
  await button(page, 'Cerrar comentarios').click();
  // A visit to another page ends the moving on for good. Back at the ended video, seven seconds
  // change nothing, whereas the first video was left without a click.
  await page.getByRole('link', { name: /Seguidor/ }).click();
  await expect(page).toHaveURL(/user/);
  await page.goBack();
  await page.waitForTimeout(7000);
  await expect(page).toHaveURL(next);
  expect(await playing(page)).toMatchObject({ isPlaying: false });
});

test('related videos lead on, in rows on a phone and in a side list on a tablet', async ({ page, backend }) => {
  await backend.put('users/ana/videoPreferences/main', { hiddenVeskVideos: ['la-moneda-secreta-del-bosque'] });
  await openVideo(page, 'ana');
  // A count of 0 is also true of a list not yet drawn, so the heading is awaited first.
  await expect(page.getByRole('heading', { name: 'Sigue viendo' })).toBeVisible();
  await expect(page.getByRole('link', { name: /^Reproducir La moneda secreta/i })).toHaveCount(0);
  await link(page, 'Reproducir El Bosque sin perder ni una moneda').click();
  await expectPlaying(page, 'platformer.mp4');

  await page.setViewportSize({ width: 1024, height: 800 });
  await expect(page.getByRole('heading', { name: 'Más para ti' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Sigue viendo' })).toHaveCount(0);
  await expect(page.getByRole('link', { name: /El Bosque sin|La moneda secreta/i })).toHaveCount(0);
  await page
    .getByRole('link', { name: /^\d:\d\d / })
    .first()
    .click();
  await expect(page).not.toHaveURL(/el-bosque-sin/);
});
