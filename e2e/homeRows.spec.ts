import type { Page } from '@playwright/test';
import { errorsOf, expect, scrollTo, showHomeHeader, signIn, test } from './support/test.ts';

const AD = 'Tu próximo ritmo empieza aquí';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const carousel = (page: Page) => page.getByTestId('hero-carousel');
const position = (page: Page, name: string) => carousel(page).getByRole('img', { name });
const slideTitles = (page: Page) =>
  carousel(page)
    .getByTestId('video-card')
    .evaluateAll((cards) => cards.map((card) => card.ariaLabel));

/** Sends the app to the background and brings it back. */
async function reopen(page: Page): Promise<void> {
  for (const state of ['hidden', 'visible']) {
    await page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
}

test.beforeEach(async ({ backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana' });
});

for (const [device, viewport] of [
  ['phone', { width: 390, height: 844 }],
  ['tablet', { width: 1024, height: 844 }],
] as const) {
  test(`home shows every kind of row on a ${device}`, async ({ page }) => {
    const errors = errorsOf(page);
    await page.setViewportSize(viewport);
    await signIn(page, 'ana');
    await expect(page.getByTestId('video-card').first()).toBeAttached();
    for (const name of ['Creadores destacados', 'Descubre más']) {
      await scrollTo(page, heading(page, name));
      // Outside videos are among the rows.
      await expect(page.getByText(/^(Publicidad|Cargando anuncio…)$/)).toHaveCount(0);
    }

    await showHomeHeader(page);
    await tab(page, 'Korvex').click();
    await expect(carousel(page)).toBeVisible();
    for (const name of ['Shorts', 'Música para ti', 'Deportes']) await scrollTo(page, heading(page, name));
    const ad = await scrollTo(page, page.getByText(/^(Publicidad|Cargando anuncio…)$/).first());
    await ad.waitFor({ state: 'attached' });
    await expect(page.getByText(AD).first()).toBeAttached();
    expect(errors).toEqual([]);
  });
}

test('the carousel is worked by keys, changes with each opening, and its invitation goes for good', async ({
  page,
}) => {
  await signIn(page, 'ana');
  await tab(page, 'Korvex').click();
  await expect(position(page, '1 / 6')).toBeVisible();
  await button(page, 'Invitar amigos').focus();
  await page.keyboard.press('ArrowRight');
  await expect(position(page, '2 / 6')).toBeVisible();
  await page.keyboard.press('ArrowLeft');
  await expect(position(page, '1 / 6')).toBeVisible();
  await button(page, 'Cerrar invitación').click();
  await expect(position(page, '1 / 5')).toBeVisible();
  await expect(carousel(page).getByTestId('video-card').first()).toBeInViewport();

  const [first, ...others] = await slideTitles(page);
  await reopen(page);
  await expect.poll(() => slideTitles(page)).toEqual([...others, first]);
  await reopen(page);
  await expect(carousel(page).getByText(AD)).toBeInViewport();
  await expect(position(page, '1 / 6')).toBeVisible();

  await page.reload();
  await tab(page, 'Korvex').click();
  await expect(position(page, '1 / 5')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('invite.carousel.dismissed.ana'))).toBe('1');
});

test('another subcategory begins at its top', async ({ page }) => {
  await signIn(page, 'ana');
  await tab(page, 'Tendencias').click();
  for (const name of ['Deportes', 'Todo', 'Viral', 'Gaming']) {
    await button(page, name).click();
    // The list used to follow a row that both selections have.
    await page.waitForTimeout(1000);
    await expect(button(page, name)).toBeInViewport();
  }
});

test('a rail leads to its tab, and a featured creator is followed from theirs', async ({ page, backend }) => {
  await signIn(page, 'ana');
  await tab(page, 'Korvex').click();
  await (await scrollTo(page, button(page, 'Ver todo · Música para ti'))).click();
  await expect(tab(page, 'Música')).toHaveAttribute('aria-selected', 'true');

  await tab(page, 'Para ti').click();
  const card = await scrollTo(page, page.getByRole('link', { name: /\d seguidor/ }).first());
  const followers = async () => Number(/(\d+) seguidor/.exec(await card.innerText())?.[1]);
  const before = await followers();
  await page
    .getByRole('button', { name: /^Seguir: / })
    .first()
    .click();
  await expect(page.getByRole('button', { name: /^Siguiendo: / })).toBeEnabled();
  expect(await followers()).toBe(before + 1);

  await card.click();
  await expect(page).toHaveURL(/\/user\//);
  expect((await backend.document('users/ana'))?.following).toEqual([page.url().split('/').at(-1)]);
});

test('the invite bar comes on "Para ti" while it holds no outside video', async ({ page, backend }) => {
  await backend.content({ items: [] });
  await page.clock.install();
  await signIn(page, 'ana');
  const bar = page.getByRole('button', { name: 'Gana 7 días de insignia azul' });
  await expect(async () => {
    await page.clock.fastForward(6000);
    await expect(bar).toBeVisible({ timeout: 300 });
  }).toPass();
  await bar.click();
  await expect(page).toHaveURL('/menu/invite-friends');
});
