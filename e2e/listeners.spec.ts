import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support/test.ts';

const MENU_PAGES = [
  'Mensajes',
  'Editar perfil',
  'Privacidad de la cuenta',
  'Promocionar',
  'Preferencias de contenido',
  'Seguridad y preferencias',
  'Apariencia',
  'Idioma',
  'Invita y gana una insignia',
  'Grupos',
  'Amigos',
  'Tendencias',
  'Ayuda y soporte',
  'Acerca de Korvex',
];

/** Follows what the app tells the database: the records and queries that it listens to at the moment. */
function listenersOf(page: Page): () => string[] {
  const open = new Map<number, string>();
  page.on('request', (request) => {
    if (!request.url().includes('/Listen/channel')) return;
    for (const [name, message] of new URLSearchParams(request.postData() ?? '')) {
      if (!name.endsWith('___data__')) continue;
      const { addTarget, removeTarget } = JSON.parse(message);
      if (addTarget) open.set(addTarget.targetId, JSON.stringify(addTarget.documents ?? addTarget.query));
      else open.delete(removeTarget);
    }
  });
  return () => [...open.values()].sort();
}

/** The listeners once they have stayed the same for a while: a single read opens one too. */
async function atRest(page: Page, listeners: () => string[]): Promise<string[]> {
  for (;;) {
    const before = listeners();
    await page.waitForTimeout(2000);
    if (listeners().join() === before.join()) return before;
  }
}

test('a walk through all tabs and twenty pages leaves no listener behind', async ({ page, backend }) => {
  test.setTimeout(180_000);
  const listeners = listenersOf(page);
  await signIn(page, await backend.resetToWholeDemo());
  await expect(page.getByTestId('video-card').first()).toBeVisible();
  const atStart = await atRest(page, listeners);
  expect(atStart).not.toEqual([]);

  const tab = (name: string) => page.getByRole('tab', { name }).click();
  async function visit(name: string | RegExp, further?: () => Promise<void>): Promise<void> {
    const control = page.getByRole('button', { name }).or(page.getByRole('link', { name })).first();
    await expect(control).toBeVisible();
    const from = page.url();
    await control.click();
    await expect(page).not.toHaveURL(from);
    // Time to open its listeners.
    await page.waitForTimeout(500);
    await further?.();
    await page.goBack();
    await expect(page).toHaveURL(from);
  }

  await visit('Buscar');
  await visit(/^Reproducir /);
  await tab('Comunidad');
  await visit('Ver historia de Nia Duarte');
  await tab('Actividad');
  await visit('Ver perfil de Vera Lagos');
  await visit(/^Nia Duarte te envió un mensaje/, () => expect.poll(() => listeners().join()).toContain('messages'));
  await tab('Perfil');
  await visit(/Seguidores$/);
  await visit('Abrir menú', async () => {
    for (const name of MENU_PAGES) await visit(new RegExp(`^${name}`));
  });
  await tab('Inicio');

  await expect.poll(listeners).toEqual(atStart);
});
