import { readFileSync } from 'node:fs';
import { APP_LANGUAGES } from '../src/i18n/languages.ts';
import { PASSWORD } from './support/backend.ts';
import { expect, test } from './support/test.ts';

function textsOf(language: string): (phrase: string) => string {
  const table = JSON.parse(readFileSync(`src/i18n/phrases/${language}.json`, 'utf8'));
  return (phrase) => (language === 'es' ? phrase : table[phrase]);
}

for (const { code, name } of APP_LANGUAGES) {
  test(`somebody chooses ${name} and signs in`, async ({ page, backend }) => {
    const text = textsOf(code);
    const { email } = await backend.account({ uid: 'ana' });
    await page.goto('/');
    await page.getByRole('button', { name: 'Cambiar idioma' }).click();
    await page.getByRole('radio', { name }).click();
    await expect(page.getByText(text('Bienvenido de nuevo'))).toBeVisible();

    await page.getByLabel(text('Correo electrónico'), { exact: true }).fill(email);
    await page.getByLabel(text('Contraseña'), { exact: true }).fill(PASSWORD);
    await page.getByRole('button', { name: text('Iniciar sesión'), exact: true }).click();
    await expect(page.getByRole('tab', { name: text('Para ti'), exact: true })).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', new RegExp(`^${code}`));
  });
}
