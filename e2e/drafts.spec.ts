/*
 * Checks what becomes of unfinished work: texts, photos and choices that are left behind, sent
 * while still loading, refused by the backend or threatened by a reload. Ana is signed in before
 * each test, and reviews are held. Many steps depend on timing, so slow file reading and delayed
 * or refused writes are set up before the click they are meant for. A form that was left is then
 * opened again to see whether it offers the draft or begins empty.
 */
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { composer, putChat, sendButton } from './support/chat.ts';
import { choose, chooseMade, readSlowly } from './support/files.ts';
import { expect, questionsAtReload, signIn, test } from './support/test.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const back = (page: Page) => page.getByRole('button', { name: 'Volver', exact: true }).first().click();

test.beforeEach(async ({ page, backend }) => {
  await backend.account({ uid: 'ana', profile: { following: ['beto'] } });
  await backend.account({ uid: 'beto', profile: { display_name: 'Beto', username: 'beto', followers: ['ana'] } });
  await backend.reviewMode('hold');
  // Signing in comes last, so the page starts with both people and the review mode already in
  // place.
  await signIn(page, 'ana');
});

test('what is typed stays until it is sent, each text in its own place', async ({ page, backend }) => {
  const byBeto = { userRef: { $ref: 'users/beto' }, moderation: { status: 'approved' }, visibility: 'public' };
  for (const [id, text] of Object.entries({ walk: 'De paseo', book: 'Un buen libro' })) {
    const post = { ...byBeto, text, type: 'image', status: 'active', deleted: false, createdAt: { $time: -1000 } };
    await backend.put(`posts/${id}`, post);
  }
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  const openComments = (post: string) =>
    page
      .getByRole('article')
      .filter({ hasText: post })
      .getByRole('button', { name: /^Comentarios/ })
      .click();
  const closeComments = () => button(page, 'Cerrar comentarios').click();
  await openComments('De paseo');
  await page.getByRole('textbox').fill('¿Por dónde');
  await closeComments();
  await openComments('Un buen libro');
  await expect(page.getByRole('textbox')).toHaveValue('');
  await closeComments();

  await button(page, 'Crear publicación').click();
  await page.getByRole('textbox').fill('Mi rincón');
  // Slowed before the photo is chosen, so that she leaves while it is still being read. The draft
  // has to take it in even so.
  await readSlowly(page);
  await choose(page, 'Imagen Comparte una foto', 'photo-desk.jpg');
  await button(page, /^Audiencia/).click();
  await button(page, 'Solo seguidores').click();
  await back(page);
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await openComments('De paseo');
  await expect(page.getByRole('textbox')).toHaveValue('¿Por dónde');
  await closeComments();

  await button(page, 'Crear publicación').click();
  await expect(page.getByRole('textbox')).toHaveValue('Mi rincón');
  await expect(button(page, 'Eliminar foto')).toBeVisible();
  await expect(button(page, /^Audiencia/)).toContainText('Solo seguidores');

  // Left while it is on its way, it isn't offered again, and the feed has it in the end.
  await backend.fault({ target: 'storage/upload', delayMs: 1500 });
  // The delayed upload leaves time to look at the locked form, go back and open a new one before
  // the post is through.
  await button(page, 'Compartir publicación').click();
  // What is changed now would come too late.
  await expect(button(page, /^Audiencia/)).toBeDisabled();
  await back(page);
  await button(page, 'Crear publicación').click();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await back(page);
  await expect(page.getByText('¡Listo!')).toBeVisible();
  await button(page, 'Listo').click();
  await expect(page.getByRole('article').filter({ hasText: 'Mi rincón' })).toBeVisible();
});

test('the browser asks before a reload that would lose something, and only then', async ({ page, backend }) => {
  test.slow();
  await putChat(backend, 'c', ['ana', 'beto'], 1);
  const title = page.getByLabel('Título');
  await page.goto('/create');
  // A browser asks only on a page that has been used, so without this click the 0 would prove
  // nothing.
  await title.click();
  expect(await questionsAtReload(page)).toBe(0);
  await title.fill('Cien toques');
  expect(await questionsAtReload(page)).toBe(1);
  // The reload has dropped the title, so it is typed again. Going back then gives it up for good,
  // and the next reload asks nothing.
  await title.fill('Cien toques');
  await back(page);
  await page.getByRole('tab', { name: 'Perfil' }).click();
  expect(await questionsAtReload(page)).toBe(0);

  // A message waits for its author on every page.
  await page.goto('/menu/chat?chatId=c');
  await composer(page).fill('A medio escribir');
  await back(page);
  await page.getByRole('textbox', { name: 'Buscar mensajes' }).click();
  expect(await questionsAtReload(page)).toBe(1);

  // Nor is one that is still on its way lost without a word.
  await page.goto('/menu/chat?chatId=c');
  await composer(page).fill('Voy');
  await backend.fault({ target: 'firestore/write', delayMs: 2000 });
  await sendButton(page).click();
  // An empty field doesn't mean that the message is stored: the write takes two seconds, and until
  // then the reload still has something to ask about.
  await expect(composer(page)).toHaveValue('');
  expect(await questionsAtReload(page)).toBe(1);
  await composer(page).fill('Ya llego');
  await sendButton(page).click();
  await expect.poll(async () => (await backend.document('chats/c'))?.lastMessage).toBe('Ya llego');
  expect(await questionsAtReload(page)).toBe(0);

  // A mail program opens beside the page: only the reload asks.
  await page.goto('/menu/support');
  await button(page, /^Enviar mensaje/).click();
  await page.getByLabel('Describe tu problema').fill('A medio escribir');
  await back(page);
  // Counted here over both steps: a question at the mail link as well would make it 2. The
  // listener has to answer each question, or the page would hang.
  let questions = 0;
  page.on('dialog', (question) => {
    questions += 1;
    return question.accept();
  });
  await button(page, /^Contactar por correo/).click();
  await page.reload();
  expect(questions).toBe(1);
});

test('a post that could not be sent is there again, and so is a message', async ({ page, backend }) => {
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await button(page, 'Crear publicación').click();
  await page.getByRole('textbox').fill('Sin suerte');
  // Refused only after 800 ms, so that the author has left the form by the time it fails. The
  // refusal has to be reported outside the form, and the text offered again.
  await backend.fault({ target: 'firestore/write', status: 'PERMISSION_DENIED', delayMs: 800 });
  await button(page, 'Compartir publicación').click();
  await back(page);
  await expect(page.getByText('No se pudo crear la publicación')).toBeVisible();
  await button(page, 'OK').click();
  await button(page, 'Crear publicación').click();
  await expect(page.getByRole('textbox')).toHaveValue('Sin suerte');

  await putChat(backend, 'c', ['ana', 'beto'], 1);
  await page.goto('/menu/messages');
  const chat = button(page, /^Beto @beto/);
  await chat.click();
  await composer(page).fill('A medio escribir');
  await back(page);
  await chat.click();
  await expect(composer(page)).toHaveValue('A medio escribir');
});

test('a video keeps its title through the editor, and the next one begins without', async ({ page }) => {
  await page.goto('/create?contentType=short');
  // The form can be in the page twice, before and after the editor. last() takes the newest, and
  // since it is looked up at each use, title follows along.
  const title = page.getByLabel('Título').last();
  await title.fill('Cien toques');
  await page.getByRole('radio', { name: 'Otros' }).last().click();
  // The switch starts on. Turning it off makes a lost choice noticeable, which an untouched
  // default wouldn't.
  await page.getByRole('switch', { name: 'Permitir comentarios' }).last().click();

  const next = page.getByRole('button', { name: 'Siguiente' }).last();
  await choose(page, 'Agregar short', 'keepy-uppy.mp4');
  // The labels only name the rounds. Each goes forward from the editor and back to it; the second
  // shows that returning hasn't cost the form its entries.
  for (const _round of ['with the chosen video', 'back from the editor']) {
    await next.click();
    await expect(page.getByText('Short agregado')).toBeVisible();
    await expect(title).toHaveValue('Cien toques');
    await expect(page.getByRole('radio', { name: 'Otros' }).last()).toBeChecked();
    await expect(page.getByRole('switch', { name: 'Permitir comentarios' }).last()).not.toBeChecked();
    await back(page);
  }
  await back(page);
  await expect(title).toHaveValue('Cien toques');
  await back(page);
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await button(page, 'Cargar').first().click();
  await expect(title).toHaveValue('');
});

test('photos that are still on their way go out with their post, and not with the next one', async ({
  page,
  backend,
}) => {
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await button(page, 'Crear publicación').click();
  await readSlowly(page);
  await page.getByRole('textbox').fill('Mi rincón');
  await choose(page, 'Imagen Comparte una foto', 'photo-desk.jpg', 'photo-synth.jpg');
  // Sent while both photos are still being read, and a new form is opened before they are in.
  await button(page, 'Compartir publicación').click();
  await back(page);
  await button(page, 'Crear publicación').click();
  await expect(page.getByText('¡Listo!')).toBeVisible();
  const posts = await backend.documents('posts');
  // Exactly one post with exactly two images: neither photo is lost, and neither starts a second
  // post.
  expect(posts).toMatchObject([{ data: { text: 'Mi rincón', images: [expect.any(String), expect.any(String)] } }]);
  await button(page, 'Listo').click();
  await expect(page.getByRole('textbox')).toHaveValue('');
  await expect(button(page, 'Eliminar foto')).toHaveCount(0);

  await page.goto('/create/photos');
  await readSlowly(page);
  const title = page.getByLabel('Título');
  const place = () => title.boundingBox();
  const before = await place();
  await choose(page, 'Agregar fotos', 'photo-desk.jpg');
  // The photos' room is kept from the start: what is being typed doesn't move when they arrive.
  await expect.poll(place).not.toEqual(before);
  // Measured before the photo arrives and compared after it: the title moves once, at the choice,
  // and not again.
  const reserved = await place();
  await expect(button(page, 'Eliminar foto')).toBeVisible();
  expect(await place()).toEqual(reserved);
  await title.fill('Mis fotos');
  // Published straight after the choice, without waiting for the second photo; the stored post
  // must hold both.
  await choose(page, 'Agregar fotos', 'photo-synth.jpg');
  await button(page, 'Publicar fotos').click();
  await expect(page.getByText('Fotos enviadas')).toBeVisible();
  const photos = (await backend.documents('posts')).find(({ data }) => data.title === 'Mis fotos');
  expect(photos?.data.images).toHaveLength(2);
});

test('a video that is published at once waits for its cover', async ({ page, backend }) => {
  await page.goto('/create');
  await page.getByLabel('Título').fill('Cien toques');
  await page.getByRole('radio', { name: 'Otros' }).click();
  await choose(page, 'Agregar video', 'keepy-uppy.mp4');
  // Pressed without waiting for a cover. The stored document has to carry one all the same, with a
  // gs: address.
  await button(page, 'Publicar video').click();
  await expect(page.getByText('Video enviado')).toBeVisible();
  expect(await backend.documents('publicaciones')).toMatchObject([
    { data: { thumbnail: expect.stringMatching(/^gs:/) } },
  ]);
});

test('a photo that cannot be read is marked, and the others go out without it', async ({ page, backend }) => {
  await page.goto('/create/photos');
  await choose(page, 'Agregar fotos', 'photo-desk.jpg');
  // Waits for the good photo, so that the unreadable one comes second and last() below removes the
  // right one.
  await expect(button(page, 'Eliminar foto')).toBeVisible();
  // Name and type promise a HEIC picture, but the bytes are plain words, so decoding fails.
  await chooseMade(page, 'Agregar fotos', [
    { name: 'a.heic', mimeType: 'image/heic', buffer: Buffer.from('no photo') },
  ]);
  // With the title filled in, a missing title can't be what disables the button below.
  await page.getByLabel('Título').fill('Mi rincón');
  await expect(page.getByText('Este archivo no es compatible o es demasiado grande.')).toBeVisible();
  await expect(button(page, 'Publicar fotos')).toBeDisabled();
  const reason = page.getByText('No se pudo procesar la imagen. Elige otra y vuelve a intentarlo.');
  await expect(reason).toBeVisible();
  await button(page, 'Eliminar foto').last().click();
  await expect(reason).toHaveCount(0);
  await button(page, 'Publicar fotos').click();
  await expect(page.getByText('Fotos enviadas')).toBeVisible();
  const [post] = await backend.documents('posts');
  expect(post?.data.images).toHaveLength(1);

  // An edit reaches every field in which others could read the former words.
  await page.goto(`/manage-post/${post?.id}?collection=posts`);
  // The first line becomes the title and the rest the description, while text holds both.
  await page.getByRole('textbox').fill('Mi mesa\nCon gato');
  await button(page, 'Guardar').click();
  await expect
    .poll(() => backend.document(`posts/${post?.id}`))
    .toMatchObject({ text: 'Mi mesa\nCon gato', title: 'Mi mesa', description: 'Con gato' });
});

test('a silent video is no music', async ({ page }) => {
  const clip = readFileSync('backend/media/files/piano.mp4');
  // "soun" is the handler type that marks an MP4 track as audio. "none" is just as long, four
  // bytes, so nothing in the container shifts. If the mark weren't there, indexOf would give -1
  // and write would throw.
  clip.write('none', clip.indexOf('soun'));
  const silent = { name: 'silent.mp4', mimeType: 'video/mp4', buffer: clip };
  await page.goto('/create/photos');
  await chooseMade(page, 'Usar audio de un video propio', [silent]);
  await expect(page.getByText('Elige un video que tenga sonido.')).toBeVisible();
  await button(page, 'OK').click();
  await expect(button(page, 'Quitar audio')).toHaveCount(0);
});
