import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/test.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name, exact: true });

/** Presses Tab until one of the targets has the focus. */
async function tabTo(page: Page, target: Locator, key = 'Tab'): Promise<void> {
  await expect(target.first()).toBeAttached();
  const focused = target.and(page.locator(':focus'));
  for (let presses = 0; presses < 80 && (await focused.count()) === 0; presses++) await page.keyboard.press(key);
  await expect(focused).toBeInViewport();
}

async function press(page: Page, target: Locator, key?: string): Promise<void> {
  await tabTo(page, target, key);
  await page.keyboard.press('Enter');
}

async function expectSheetReturnsFocus(page: Page, opener: Locator, name: string): Promise<void> {
  await press(page, opener);
  const sheet = page.getByRole('dialog', { name });
  await expect(sheet).toBeFocused();
  await tabTo(page, sheet.getByRole('button', { name: /^Cerrar/ }));
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  await expect(opener.and(page.locator(':focus'))).toBeVisible();
}

test.beforeEach(async ({ page, backend }) => {
  const { email, password } = await backend.resetToWholeDemo();
  await page.goto('/login');
  await expect(page.getByLabel('Correo electrónico')).toBeVisible();
  await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
  await tabTo(page, page.getByLabel('Correo electrónico'));
  await page.keyboard.type(email);
  await page.keyboard.press('Tab');
  await page.keyboard.type(password);
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('video-card').first()).toBeVisible();
  await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
});

test("by keyboard alone: a video's options, its page and its comments", async ({ page }) => {
  await expectSheetReturnsFocus(page, button(page, 'Opciones del video'), 'Opciones del video');
  await press(page, link(page, /^Reproducir /), 'Shift+Tab');
  await expect(page.getByTestId('video-action-like')).toBeVisible();
  // Paused, so that the next video doesn't take its place.
  await page.keyboard.press('Space');
  await expectSheetReturnsFocus(page, button(page, 'Comentar'), 'Comentarios');

  await page.keyboard.press('Enter');
  const field = page.getByRole('textbox', { name: 'Añade un comentario...' });
  await tabTo(page, field);
  await page.keyboard.type('Con el teclado');
  await press(page, button(page, 'Enviar comentario'));
  await expect(field).toHaveValue('');
  await expect(field).toBeFocused();
  await expect(page.getByTestId('comment').filter({ hasText: 'Con el teclado' })).toBeVisible();
});

test('by keyboard alone: the focus goes on from what has been deleted, claimed, bought or turned', async ({ page }) => {
  await page.goto('/activity');
  const notices = page.getByTestId('activity-row');
  await expect(notices).toHaveCount(8);
  await tabTo(page, button(page, 'Eliminar'));
  const focused = page.locator(':focus');
  const place = await focused.boundingBox();
  await page.keyboard.press('Enter');
  await expect(notices).toHaveCount(7);
  // The next row has moved up.
  await expect.poll(() => focused.boundingBox()).toMatchObject({ x: place?.x, y: place?.y });
  await expect(focused).toHaveAccessibleName('Eliminar');

  await page.goto('/rewards/missions');
  await press(page, button(page, /^Reclamar: /));
  await expect(focused).toContainText('Reclamada');

  await page.goto('/rewards/shop');
  await press(page, button(page, /^Comprar: /));
  await press(page, button(page, 'OK'));
  await expect(button(page, /^Equipado: /).and(focused)).toBeDisabled();

  await page.goto('/shorts/feed');
  const short = page.getByTestId('short-page');
  const like = short.getByRole('button', { name: /^Me gusta/ });
  await tabTo(page, like);
  const texts = (await short.textContent()) ?? '';
  await page.keyboard.press('ArrowDown');
  await expect(short).not.toHaveText(texts);
  await expect(like).toBeFocused();
});

test('by keyboard alone: the menu leads to a chat, and Escape closes it', async ({ page }) => {
  await page.keyboard.press('Tab');
  await expect(page.getByRole('navigation').getByRole('tab', { name: 'Inicio' })).toBeFocused();
  await press(page, page.getByRole('tab', { name: 'Perfil' }));
  await press(page, button(page, 'Abrir menú'), 'Shift+Tab');
  await press(page, button(page, 'Mensajes'));
  await press(page, button(page, /^Nia Duarte .*@nia/));
  await tabTo(page, page.getByPlaceholder('Escribe tu mensaje...'));
  await page.keyboard.type('Hecho');
  await press(page, button(page, 'Enviar'));
  await expect(page.getByTestId('message').filter({ hasText: 'Hecho' })).toBeVisible();
  // A screen reader says first who wrote a message.
  await expect(page.getByRole('group', { name: 'Tú' }).last()).toHaveText('Hecho');
  await expect(page.getByRole('group', { name: 'Nia Duarte' }).last()).toBeVisible();

  await press(page, button(page, 'Volver'), 'Shift+Tab');
  await expect(button(page, /^Nia Duarte .*@nia/)).toBeFocused();
  await press(page, button(page, 'Volver'), 'Shift+Tab');
  await expect(button(page, 'Mensajes')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/profile');
});
