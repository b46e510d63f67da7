import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support/test.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('Beto promotes his page, Ana meets and reports it, and he withdraws it', async ({ page, backend, newPerson }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana' });
  await backend.account({ uid: 'beto' });

  await signIn(page, 'beto');
  await page.goto('/promotions/create');
  await page.getByLabel('Título', { exact: true }).fill('Mi primer disco');
  await page.getByLabel('Enlace HTTPS').fill('http://disco.example');
  await expect(button(page, 'Guardar campaña')).toBeDisabled();
  await page.getByLabel('Enlace HTTPS').fill('https://disco.example');
  await button(page, 'Añadir día').click();
  // The first answer is lost: the second press must not create another.
  await backend.fault({ target: 'functions/promotionAction', status: 'UNAVAILABLE', after: true });
  await button(page, 'Guardar campaña').click();
  await expect(page.getByText('No se pudo guardar. Verifica tu cuenta')).toBeVisible();
  await button(page, 'Guardar campaña').click();
  await button(page, 'OK').click();
  expect(await backend.documents('promotions')).toMatchObject([{ data: { ownerId: 'beto', days: 2 } }]);

  const ana = await newPerson();
  await signIn(ana, 'ana');
  await ana.getByRole('tab', { name: 'Korvex' }).click();
  await ana.getByRole('link', { name: 'Mi primer disco disco.example' }).click({ timeout: 20_000 });
  await expect(ana.getByText('Abrir sitio externo')).toBeVisible();
  await button(ana, 'Cancelar').click();
  // She reports it from the banner and again from its card, which counts once.
  await button(ana, 'Seguridad y preferencias').last().click();
  await ana
    .getByRole('dialog')
    .getByRole('button', { name: /^Reportar/ })
    .click();
  await ana.getByRole('radio', { name: /Spam/ }).click();
  await button(ana, 'Denunciar').click();
  await button(ana, 'OK').click();
  expect(await backend.calls('safetyAction')).toMatchObject([{ data: { kind: 'promotion' }, ok: true }]);
  await ana.getByRole('tab', { name: 'Comunidad' }).click();
  await button(ana, 'Opciones').first().click();
  await button(ana, 'Reportar').click();
  await button(ana, 'OK').click();
  const reports = (await backend.documents('reports')).filter(({ data }) => data.kind === 'promotion');
  expect(reports).toMatchObject([{ data: { reporterId: 'ana', reportedUserId: 'beto' } }]);

  await button(page, 'Opciones').click();
  await button(page, 'Hacer privado').click();
  await expect(page.getByText('Solo tú')).toBeVisible();
  await button(page, 'Opciones').click();
  await button(page, 'Eliminar').click();
  await expect(button(page, 'Hacer público')).toHaveCount(0);
  await button(page, 'Eliminar').click();
  await expect(page.getByText('Mis campañas')).toHaveCount(0);
  expect(await backend.documents('promotions')).toEqual([]);
});
