import type { Page } from '@playwright/test';
import { drag, expectPlaying, minimize } from './support/player.ts';
import { expect, scrollTo, showHomeHeader, signIn, test } from './support/test.ts';

const FIRST = 'Luna Prestada (sesión al piano)';
const SECOND = 'Bachata de las tres de la mañana';
const FIRST_PAGE = '/content/watch?id=youtube:tWZKlWLvY0i';
const PLAYER_FAILED = 'No se pudo cargar el reproductor.';

test.beforeEach(async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name });
const panel = (page: Page) => page.getByTestId('external-player');
const playerPage = (page: Page) => panel(page).frameLocator('iframe');
const clip = (page: Page) => playerPage(page).locator('video');
const isPlaying = (page: Page) =>
  clip(page).evaluate((video: HTMLVideoElement) => !video.paused && video.currentTime > 0);

async function openFromHome(page: Page) {
  await page.getByRole('tab', { name: 'Música' }).click();
  await (await scrollTo(page, page.getByRole('link', { name: FIRST }).first())).click();
}

async function play(page: Page) {
  await playerPage(page).getByRole('button', { name: 'Reproducir' }).click();
  await expect.poll(() => isPlaying(page)).toBe(true);
}

test('an outside video runs into the next, plays on minimised, and gives way to an own one', async ({ page }) => {
  await openFromHome(page);
  await page.getByRole('switch', { name: 'Reproducir automáticamente' }).click();
  await play(page);
  await clip(page).evaluate((video: HTMLVideoElement) => {
    video.currentTime = video.duration - 0.3;
  });
  await expect(heading(page, SECOND)).toBeVisible();
  await expect(clip(page)).toHaveAttribute('aria-label', SECOND);
  await expect.poll(() => isPlaying(page)).toBe(true);
  // From here on the same page has to play on: neither a new one nor the next video would loop.
  await clip(page).evaluate((video: HTMLVideoElement) => {
    video.loop = true;
  });

  await drag(page, { x: 195, y: 24 }, 200);
  await expect(page).toHaveURL('/');
  await button(page, 'Ampliar reproductor').click();
  await expect(heading(page, SECOND)).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Ampliar reproductor')).toBeVisible();
  expect(await isPlaying(page)).toBe(true);

  // The feed is still scrolled, and its header out of sight.
  await showHomeHeader(page);
  await button(page, 'Buscar').click();
  await expect(panel(page)).toHaveCSS('opacity', '0');
  await expect.poll(() => isPlaying(page)).toBe(false);
  await page.goBack();
  await expect.poll(() => isPlaying(page)).toBe(true);
  await expect(clip(page)).toHaveJSProperty('loop', true);

  await page.getByRole('tab', { name: 'Korvex' }).click();
  await page.getByTestId('video-card').first().click();
  await expectPlaying(page);
  await expect(panel(page)).toHaveCount(0);
  expect(await page.evaluate(() => localStorage.getItem('externalVideoAutoNext'))).toBe('1');
});

test('opening an outside video closes the own one', async ({ page }) => {
  await page.getByRole('tab', { name: 'Korvex' }).click();
  await page.getByTestId('video-card').first().click();
  await expectPlaying(page);
  await minimize(page);
  await expect(button(page, 'Expandir reproductor')).toBeVisible();
  await openFromHome(page);
  // The mini bar has a button of the same name.
  await panel(page).getByRole('button', { name: 'Cerrar reproductor' }).click();
  await expect(page).toHaveURL('/');
  await expect(button(page, 'Cerrar reproductor')).toHaveCount(0);
});

test('a hidden channel is gone from the recommendations and the feed', async ({ page, backend }) => {
  await openFromHome(page);
  await expect(page.getByRole('link', { name: SECOND })).toBeVisible();
  await button(page, 'Seguridad y preferencias').click();
  await page.getByRole('button', { name: 'No recomendar este canal' }).click();
  await expect(page.getByText('Preferencia guardada')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('link', { name: SECOND })).toHaveCount(0);
  await expect(heading(page, FIRST)).toBeVisible();

  await button(page, 'Cerrar reproductor').click();
  await expect(page).toHaveURL('/');
  await expect(page.getByText('Sala Nocturna')).toHaveCount(0);
  await page.goto('/live');
  await expect(page.getByText('LaTorreGG').first()).toBeVisible();
  await expect(page.getByText('Sala Nocturna')).toHaveCount(0);
  expect(await backend.document('users/ana/safetyPreferences/main')).toMatchObject({
    hiddenYouTubeChannels: [expect.stringMatching(/^UC[\w-]{22}$/)],
  });
});

test('an ad stands under an outside video, but never beside a YouTube one', async ({ page, backend }) => {
  const ads = page.getByText(/^(Cargando anuncio…|Tu próximo ritmo empieza aquí)$/);
  await page.goto(FIRST_PAGE);
  await expect(page.getByRole('link', { name: SECOND })).toBeVisible();
  await expect(ads).toHaveCount(0);

  const id = 'dailymotion:x8abcde';
  await backend.content({ items: [{ id, source: 'dailymotion', title: 'Al piano', kind: 'video', clip: 'piano' }] });
  await page.goto(`/content/watch?id=${id}`);
  await expect(heading(page, 'Al piano')).toBeVisible();
  await expect(ads).toHaveText(['Tu próximo ritmo empieza aquí']);
});

test('a page that is refused or never answers ends in a notice, and can be tried again', async ({ page }) => {
  const address = '**/v1/content/player?*';
  await page.clock.install();
  await page.route(address, (route) => route.fulfill({ status: 503, body: 'Unavailable' }));
  await page.goto(FIRST_PAGE);
  await expect(page.getByText(PLAYER_FAILED)).toBeVisible();

  await page.route(address, () => undefined);
  await button(page, 'Reintentar').click();
  await expect(panel(page).getByRole('progressbar')).toBeVisible();
  await page.clock.fastForward(20_000);
  await expect(page.getByText(PLAYER_FAILED)).toBeVisible();

  await page.unroute(address);
  await button(page, 'Reintentar').click();
  await play(page);
});

test('only the player page itself is listened to', async ({ page }) => {
  await page.goto(FIRST_PAGE);
  await page.getByRole('switch', { name: 'Reproducir automáticamente' }).click();
  await play(page);
  const event = (type: string) => JSON.stringify({ type, id: 'youtube:tWZKlWLvY0i' });
  await page.evaluate((text) => window.postMessage(text, '*'), event('ended'));
  await clip(page).evaluate((_, text) => window.parent.postMessage(text, '*'), event('autoplayBlocked'));
  await expect(page.getByText('Toca reproducir para continuar')).toBeVisible();
  expect(decodeURIComponent(page.url())).toContain(FIRST_PAGE);
});
