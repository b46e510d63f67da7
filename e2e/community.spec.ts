/*
 * Follows posts through the community feed as their author, a follower and a newcomer see them.
 * Most tests seed Ana and Beto, who follows her, together with the posts they need, then sign in
 * and work on cards that are found by their text. Some change a document while the page is open,
 * to check that the feed or sheet takes it up. At the end the stored counters, notices or calls
 * are compared with what the clicks should have caused.
 */
import type { Locator, Page } from '@playwright/test';
import type { Fields, TestBackend } from './support/backend.ts';
import { errorsOf, expect, scrollTo, signIn, test } from './support/test.ts';

const APPROVED = { moderation: { status: 'approved' }, deleted: false, createdAt: { $time: -60_000 } };
const byAna = { ...APPROVED, userRef: { $ref: 'users/ana' }, visibility: 'public' };

async function seed(backend: TestBackend, posts: Record<string, Fields>): Promise<void> {
  await backend.account({ uid: 'ana', profile: { display_name: 'Ana Sol', username: 'ana', followers: ['beto'] } });
  await backend.account({ uid: 'beto', profile: { display_name: 'Beto Paz', username: 'beto', following: ['ana'] } });
  // A post's own fields are spread last and replace the defaults whole: "diary" turns public into
  // private, "waiting" swaps the approval for a flag.
  for (const [id, fields] of Object.entries(posts)) {
    await backend.put(`posts/${id}`, { ...byAna, type: 'image', status: 'active', ...fields });
  }
}

/**
 * A string matches any part of a name, whatever the case: "Compartir publicación" finds the button
 * before and after its count has changed.
 */
const button = (within: Page | Locator, name: string | RegExp) => within.getByRole('button', { name });
const card = (within: Page | Locator, text: string) => within.getByRole('article').filter({ hasText: text });

async function openFeed(page: Page, uid: string): Promise<void> {
  await signIn(page, uid);
  await page.getByRole('tab', { name: 'Comunidad' }).click();
}

async function choose(page: Page, text: string, option: string): Promise<void> {
  await button(card(page, text), 'Opciones de publicación').click();
  await button(page.getByRole('dialog'), option).click();
}

test('a follower likes, saves, shares and hides posts, and unfollows their author', async ({ page, backend }) => {
  const errors = errorsOf(page);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await seed(backend, {
    walk: { text: 'Salí a caminar\n1\n2\n3\n4\n5', createdAt: { $time: -1000 } },
    quiet: { text: 'Sin comentarios', allowComments: false },
    waiting: { text: 'En revisión', moderation: { status: 'flagged' } },
  });
  await openFeed(page, 'beto');
  // A list of patterns checks number and order as well: the flagged post is absent, and the one
  // created at -1000 comes before the one at -60000. The s flag lets the dot run across line
  // breaks.
  await expect(page.getByRole('article')).toHaveText([/Ana Sol.*Salí a caminar/s, /Sin comentarios/]);

  const walk = card(page, 'Salí a caminar');
  await button(walk, 'Ver publicación completa').click();
  await button(walk, 'Mostrar menos texto').click();
  await button(walk, 'Me gusta, 0').click();
  // The count is part of the button's name, so after the like there is a different name to look
  // for.
  await expect(button(walk, 'Me gusta, 1')).toHaveAttribute('aria-pressed', 'true');
  await button(walk, 'Guardar publicación').click();
  await expect(page.getByText('Guardado para ver después')).toBeVisible();
  await button(walk, 'Compartir publicación').click();
  await button(page.getByRole('alertdialog'), 'OK').click();
  await expect(button(walk, 'Compartir publicación, 1')).toBeVisible();

  await button(card(page, 'Sin comentarios'), /^Comentarios/).click();
  await expect(page.getByText('Comentarios desactivados')).toBeVisible();
  await choose(page, 'Sin comentarios', 'Ocultar publicación');
  await expect(page.getByText('Publicación oculta')).toBeVisible();
  // The reload shows that hiding and saving were stored and not just displayed. The walk locator
  // still works, since it is looked up anew at each use.
  await page.reload();
  await expect(page.getByRole('article')).toHaveText([/Salí a caminar/]);
  await expect(button(walk, 'Quitar de guardados')).toBeVisible();

  await choose(page, 'Salí a caminar', 'Dejar de seguir');
  await expect(page.getByText('Dejaste de seguir a @ana')).toBeVisible();
  await expect(button(page, 'Descubrir creadores')).toBeVisible();
  expect(await backend.document('posts/walk')).toMatchObject({ likes: 1, saved: 1, share: 1 });
  expect(await backend.document('users/beto')).toMatchObject({ following: [] });
  expect(errors).toEqual([]);
});

test('who follows people above an empty feed sees their posts', async ({ page, backend }) => {
  await seed(backend, {
    walk: { text: 'Salí a caminar' },
    game: { text: 'Hoy hay partido', userRef: { $ref: 'users/beto' } },
  });
  // Neo follows nobody, so the feed starts empty although two posts are there.
  await backend.account({ uid: 'neo' });
  const story = { ...byAna, mediaUrl: `${backend.origin}/media/piano.jpg`, expiresAt: { $time: 3_600_000 } };
  await backend.put('stories/hers', { ...story, userId: 'ana' });
  await backend.put('stories/his', { ...story, userId: 'beto', userRef: { $ref: 'users/beto' } });
  await openFeed(page, 'neo');
  await expect(page.getByText('Aún no hay contenido')).toBeVisible();
  await button(page, 'Seguir a Ana Sol').click();
  await expect(card(page, 'Salí a caminar')).toBeVisible();
  // The second follow is made while the feed already has a post, and adds to it without a reload.
  await button(page, 'Seguir a Beto Paz').click();
  await expect(card(page, 'Hoy hay partido')).toBeVisible();
});

test('two people talk under a post, and each hears of what is meant for them', async ({ page, backend, newPerson }) => {
  await seed(backend, { walk: { text: 'Salí a caminar', comments: 1 } });
  const comment = { ...byAna, postRef: { $ref: 'posts/walk' }, text: '¿Quién viene mañana?', replies: 0 };
  await backend.put('postComments/ask', comment);
  await openFeed(page, 'beto');
  await button(page, 'Comentarios, 1').click();
  const sheet = page.getByRole('dialog', { name: 'Comentarios' });
  await expect(card(sheet, '¿Quién viene mañana?')).toBeVisible();

  await sheet.getByRole('textbox').fill(' Qué buen día ');
  // Comments are closed while the sheet is open. The first sending is refused and the text stays
  // in the field, so the second click sends it without typing again; the heading then says 2, not
  // 3.
  await backend.patch('posts/walk', { allowComments: false });
  await button(sheet, 'Enviar comentario').click();
  await expect(page.getByText('Comentarios desactivados')).toBeVisible();
  await backend.patch('posts/walk', { allowComments: true });
  await button(sheet, 'Enviar comentario').click();
  await expect(sheet.getByRole('heading')).toHaveText('Comentarios 2');
  await expect(sheet.getByRole('article')).toHaveCount(2);

  await button(card(sheet, '¿Quién viene'), 'Me gusta').click();
  await button(card(sheet, '¿Quién viene'), 'Responder').click();
  await expect(sheet.getByPlaceholder('Responder a @ana...')).toBeFocused();
  await sheet.getByRole('textbox').fill('Yo voy');
  await button(sheet, 'Enviar comentario').click();
  await expect(card(sheet, 'Yo voy')).toBeVisible();

  const ana = await newPerson();
  await signIn(ana, 'ana');
  await ana.goto('/post/walk');
  // Two, although Beto has also replied by now: this count leaves replies out. They lie folded
  // under their comment until asked for.
  await button(ana, 'Comentarios, 2').click();
  await button(ana, 'Ver 1 respuesta').click();
  await button(card(ana, 'Yo voy'), 'Responder').click();
  await ana.getByRole('textbox').fill('A las ocho');
  await button(ana, 'Enviar comentario').click();
  await expect(card(ana, '@beto A las ocho')).toBeVisible();

  // It joins the thread that he has open.
  await expect(card(sheet, '@beto A las ocho')).toBeVisible();
  await button(sheet, 'Cerrar comentarios').click();
  await expect(button(page, 'Comentarios, 2')).toBeVisible();

  // Both "Yo voy" and "A las ocho" count on the comment that began the thread, though the second
  // answers a reply.
  expect(await backend.document('postComments/ask')).toMatchObject({ likes: 1, replies: 2 });
  // Four notices in all: Ana hears of the new comment, the like and the reply, Beto of her answer.
  // Nobody hears of their own doing, and the refused attempt left none.
  const notices = (await backend.documents('notifications')).map(({ data }) => `${data.recipientId} ${data.type}`);
  expect(notices.sort()).toEqual(['ana comment', 'ana comment_like', 'ana reply', 'beto reply']);
});

test('only its author finds, opens, pins and deletes a private post', async ({ page, backend, newPerson }) => {
  await seed(backend, { diary: { text: 'Querido diario', visibility: 'private' } });
  // Beto follows Ana, and even so the private post stays closed to him.
  const beto = await newPerson();
  await signIn(beto, 'beto');
  await beto.goto('/post/diary');
  await expect(beto.getByText('Publicación no disponible')).toBeVisible();

  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await page.getByRole('tab', { name: 'Privados' }).click();
  await page.getByRole('link', { name: 'Querido diario' }).click();
  await button(card(page, 'Querido diario'), 'Me gusta, 0').click();
  await expect(button(page, 'Me gusta, 1')).toBeEnabled();
  await button(page, 'Volver').click();
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await choose(page, 'Querido diario', 'Fijar publicación');
  await expect(page.getByText('Publicación fijada')).toBeVisible();
  await choose(page, 'Querido diario', 'Eliminar publicación');
  await button(page.getByRole('alertdialog'), 'Eliminar').click();
  await expect(page.getByText('Aún no hay contenido')).toBeVisible();
  // Deleting marks the document and keeps it, so the like and the pin can still be read from it.
  expect(await backend.document('posts/diary')).toMatchObject({ likes: 1, pinned: true, deleted: true });
});

test('an author sees their post at once and its sound after the review, until they leave the tab', async ({
  page,
  backend,
}) => {
  await backend.reviewMode('hold');
  await seed(backend, { trip: { text: 'De viaje', images: ['gs://waiting'], moderation: { status: 'pending' } } });
  await openFeed(page, 'ana');
  await expect(card(page, 'De viaje')).toBeVisible();
  const media = { images: [`${backend.origin}/media/piano.jpg`], mediaUrl: `${backend.origin}/media/piano.mp4` };
  await backend.patch('posts/trip', { ...media, moderation: { status: 'approved' } });
  await button(page, 'Reproducir audio').click();
  // The sound comes from a video element, so playing means that at least one of them isn't paused.
  const isPlaying = () => page.evaluate(() => [...document.querySelectorAll('video')].some(({ paused }) => !paused));
  await expect.poll(isPlaying).toBe(true);

  await page.getByRole('tab', { name: 'Inicio' }).click();
  await expect.poll(isPlaying).toBe(false);
  await backend.patch('posts/trip', { text: 'De vuelta' });
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await expect(button(card(page, 'De vuelta'), 'Reproducir audio')).toBeVisible();
});

test('a video of the older collection plays from the feed, and is reported as such', async ({ page, backend }) => {
  await seed(backend, {});
  await backend.put('videos/old', {
    ...byAna,
    title: 'Del archivo',
    views: 1500,
    videoUrl: `${backend.origin}/media/piano.mp4`,
  });
  await openFeed(page, 'beto');
  await expect(card(page, 'Del archivo')).toContainText('1.5 K');
  await card(page, 'Del archivo').getByTestId('video-card').click();
  // A moved clock proves that the video runs, which a visible player alone wouldn't. Before the
  // element exists the time counts as 0.
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.2);
  await expect(page.getByTestId('video-action-like')).toHaveCount(0);
  await page.getByTestId('video-action-report').click();
  await page.getByRole('radio', { name: 'Spam' }).click();
  await button(page.getByRole('dialog'), 'Denunciar').click();
  // The call may come after the click has returned, hence the poll. The array also demands that it
  // is the only one.
  await expect
    .poll(() => backend.calls('safetyAction'))
    .toMatchObject([{ ok: true, data: { kind: 'video', id: 'old', collection: 'videos' } }]);
});

test('an ad follows the sixth post', async ({ page, backend }) => {
  // Nota 1 gets -60000 and Nota 7 -420000, so from newest to oldest they stand in the order of
  // their numbers.
  const posts = [1, 2, 3, 4, 5, 6, 7].map((n) => [`p${n}`, { text: `Nota ${n}`, createdAt: { $time: -60_000 * n } }]);
  await seed(backend, Object.fromEntries(posts));
  await openFeed(page, 'beto');
  // NaN makes the comparisons below false, so a row without a box keeps the poll going. With 0 in
  // its place a missing row could pass as lying above.
  const topOf = async (row: Locator) => (await row.boundingBox())?.y ?? Number.NaN;
  const ad = page.getByText('Tu próximo ritmo empieza aquí');
  await scrollTo(page, card(page, 'Nota 7'));
  await expect(ad).toBeAttached();
  // y grows downwards: a positive difference puts the ad below Nota 6, and then Nota 7 below the
  // ad.
  await expect.poll(async () => (await topOf(ad)) - (await topOf(card(page, 'Nota 6')))).toBeGreaterThan(0);
  await expect.poll(async () => (await topOf(card(page, 'Nota 7'))) - (await topOf(ad))).toBeGreaterThan(0);
});
