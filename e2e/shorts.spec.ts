import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support/test.ts';

const ref = (path: string) => ({ $ref: path });
const TUBE_ID = '11111111-2222-3333-4444-555555555555';

/** Pages out of sight are inert, which hides them from people but not from a search by role. */
const shown = (page: Page) => page.getByTestId('short-page');
const button = (page: Page, name: string | RegExp) => shown(page).getByRole('button', { name, exact: true });

/** The files that can be heard, in the app's page and in its frames. */
async function sounding(page: Page): Promise<string[]> {
  const lists = page.frames().map((frame) =>
    frame
      .locator('video')
      .evaluateAll((videos: HTMLVideoElement[]) => videos.filter((it) => !it.paused && !it.muted).map((it) => it.src))
      .catch(() => []),
  );
  return (await Promise.all(lists)).flat().map((address) => address.split('/').at(-1) ?? '');
}

test.beforeEach(async ({ backend }) => {
  await backend.account({ uid: 'ana' });
  await backend.account({ uid: 'beto' });
  const shorts = [
    ['uno', 'drum-pads', { trimStart: 1000, trimEnd: 3000 }],
    ['secreto', 'tower', { visibility: 'followers' }],
    ['dos', 'lanterns', {}],
  ] as const;
  for (const [place, [id, clip, more]] of shorts.entries()) {
    await backend.put(`publicaciones/${id}`, {
      title: `Short ${id}`,
      contentType: 'short',
      userRef: ref('users/beto'),
      videoUrl: `${backend.origin}/media/${clip}.mp4`,
      thumbnail: `${backend.origin}/media/${clip}.jpg`,
      visibility: 'public',
      moderation: { status: 'approved' },
      createdAt: { $time: -60_000 * (place + 1) },
      views: 0,
      ...more,
    });
  }
});

test('Ana swipes, likes, saves, comments and follows, and her view counts once', async ({ page, backend }) => {
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Shorts' }).click();
  await expect.poll(() => sounding(page)).toEqual(['drum-pads.mp4']);
  await expect.poll(() => backend.document('publicaciones/uno')).toMatchObject({ views: 1 });

  await button(page, 'Pausar short').dblclick({ position: { x: 100, y: 300 } });
  await expect(button(page, /^Me gusta/)).toHaveAttribute('aria-pressed', 'true');
  await button(page, /^Guardar short/).click();
  await expect(button(page, /^Guardar short/)).toHaveText(/Guardado/);

  await button(page, /^Comentarios/).click();
  await expect.poll(() => sounding(page)).toEqual([]);
  await page.getByRole('dialog').getByRole('textbox').fill('¡Otra!');
  // Turning the phone keeps the short, its sheet and the draft.
  await page.setViewportSize({ width: 390, height: 700 });
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Enviar/ })
    .click();
  await expect.poll(() => backend.document('publicaciones/uno')).toMatchObject({ commentsCount: 1 });
  await page.getByRole('button', { name: 'Cerrar comentarios' }).click();
  await expect.poll(() => sounding(page)).toEqual(['drum-pads.mp4']);

  // A stranger's next short is not the one for followers.
  await page.keyboard.press('ArrowDown');
  await expect.poll(() => sounding(page)).toEqual(['lanterns.mp4']);
  await button(page, 'Seguir').click();
  await expect(button(page, 'Siguiendo')).toBeVisible();
  await expect(page.getByText('Short secreto')).toBeAttached();
  await expect(shown(page)).toContainText('Short dos');
  await page.mouse.move(150, 300);
  await page.mouse.wheel(0, -900);
  await expect.poll(() => sounding(page)).toEqual(['tower.mp4']);

  expect(await backend.document('publicaciones/uno')).toMatchObject({ views: 1, likedBy: [ref('users/ana')] });
  expect(await backend.document('users/beto')).toMatchObject({ followers: ['ana'] });
});

test('the notice of a comment opens its short with the comments, once', async ({ page, backend }) => {
  const notice = { recipientId: 'ana', senderId: 'beto', type: 'comment', targetType: 'video', videoId: 'dos' };
  await backend.put('notifications/comment', { ...notice, read: false, createdAt: { $time: -1000 } });
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Actividad' }).click();
  await page.getByRole('link', { name: /comentó/ }).click();
  await page.getByRole('button', { name: 'Cerrar comentarios' }).click();
  for (const [key, file] of [
    ['ArrowDown', 'drum-pads.mp4'],
    ['ArrowUp', 'lanterns.mp4'],
  ] as const) {
    await page.keyboard.press(key);
    await expect.poll(() => sounding(page)).toEqual([file]);
  }
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a short for followers does not open for a stranger by its address', async ({ page }) => {
  await signIn(page, 'ana');
  await page.goto('/shorts/secreto');
  await expect(shown(page)).toContainText('Short uno');
  await expect(page.getByText('Short secreto')).toHaveCount(0);
});

test('a short whose file never arrives says so, and plays when asked again', async ({ page }) => {
  await signIn(page, 'ana');
  await page.clock.install();
  let isStuck = true;
  await page.route(/lanterns\.mp4/, (route) => (isStuck ? undefined : route.continue()));
  await page.goto('/shorts/dos');
  await expect(shown(page)).toContainText('Preparando tu short');
  await page.clock.fastForward(30_000);
  await expect(shown(page)).toContainText('No pudimos reproducir este short');
  isStuck = false;
  await button(page, 'Reintentar').click();
  await expect.poll(() => sounding(page)).toEqual(['lanterns.mp4']);
});

test('own and PeerTube shorts take turns, and a server that fails says so', async ({ page, backend }) => {
  const address = `${backend.origin}/videos/embed/${TUBE_ID}`;
  const short = {
    id: `peertube:${TUBE_ID}`,
    source: 'peertube',
    title: 'Un short de fuera',
    kind: 'clip',
    duration: 10,
  };
  await backend.content({ items: [{ ...short, clip: 'pulse', embedUrl: address, externalUrl: address }] });
  await signIn(page, 'ana');
  await page.goto('/shorts/dos');
  await expect.poll(() => sounding(page)).toEqual(['lanterns.mp4']);
  await expect(page.getByText('Un short de fuera')).toBeAttached();
  for (const [key, file] of [
    ['ArrowDown', 'drum-pads.mp4'],
    ['ArrowDown', 'pulse.mp4'],
    ['ArrowUp', 'drum-pads.mp4'],
  ] as const) {
    await page.keyboard.press(key);
    await expect.poll(() => sounding(page)).toEqual([file]);
  }

  await page.route('**/player.min.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: '// changed' }),
  );
  await page.keyboard.press('ArrowDown');
  await expect(page.getByText('Este servidor de PeerTube no respondió')).toBeVisible();
  await page.unroute('**/player.min.js');
  await button(page, 'Reintentar').click();
  await expect.poll(() => sounding(page)).toEqual(['pulse.mp4']);
  await button(page, 'Pausar short').click({ position: { x: 100, y: 300 } });
  await expect.poll(() => sounding(page)).toEqual([]);
});

test('in a low window every button of a short can be pressed', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 330 });
  await signIn(page, 'ana');
  await page.goto('/shorts/uno');
  for (const name of [/^Me gusta/, /^Guardar short/, /^Comentarios/]) await button(page, name).click();
  await expect(page.getByRole('dialog')).toBeVisible();
});
