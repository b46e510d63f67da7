import type { Locator, Page } from '@playwright/test';
import { demoSports } from '../backend/seed/sports.ts';
import { APP_LANGUAGES, languageInfo } from '../src/i18n/languages.ts';
import { SUPPORT_EMAIL } from '../src/records/supportMailbox.ts';
import { PASSWORD, type TestBackend } from './support/backend.ts';
import { PHRASES, spanishWordsUnknownIn, textsOf, wordsOf } from './support/languageTables.ts';
import { prepareVisitors, visitsByVisitor } from './support/routes.ts';
import { openWithin, shownTexts, whenStill } from './support/shownTexts.ts';
import { enter, expect, signIn, test } from './support/test.ts';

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

/**
 * The language of the walk below. Japanese shares nearly no word with Spanish, so a text that never reaches the tables
 * shows there. `WALK_IN=de` walks in another one.
 */
const WALK_IN = process.env.WALK_IN ?? 'ja';
const VISITS_PER_TEST = 15;

/** They read the same in every language. */
const NAMES = [
  ...APP_LANGUAGES.map(({ name }) => name),
  ...['Deer', 'Dragon', 'Bachata', 'Corridos', 'Salsa'],
  SUPPORT_EMAIL,
];

/** The server cuts a text that it shows as a title. */
const LONGEST_TITLE = 140;

/** What people wrote in the demo, the longest first. The server's own words are phrases, and the app translates them. */
async function peoplesWords(backend: TestBackend): Promise<string[]> {
  const words = new Set<string>();
  const collect = (value: unknown) => {
    // One word alone is a code, such as "video".
    if (typeof value === 'string' && /\W/.test(value)) words.add(value.trim()).add(value.slice(0, LONGEST_TITLE));
    else if (typeof value === 'object') Object.values(value ?? {}).forEach(collect);
  };
  collect([await backend.allDocuments(), demoSports('', Date.now())]);
  for (const phrase of PHRASES) words.delete(phrase);
  return [...NAMES, ...words].filter(Boolean).sort((one, other) => other.length - one.length);
}

/** Finds the shown texts that hold a Spanish word of the app's own. */
async function spanishFinder(backend: TestBackend): Promise<(page: Page) => Promise<string[]>> {
  const spanish = spanishWordsUnknownIn(WALK_IN);
  const written = await peoplesWords(backend);
  const isSpanish = (text: string) => !wordsOf([text]).isDisjointFrom(spanish);
  const withoutPeoplesWords = (text: string) => written.reduce((rest, words) => rest.replaceAll(words, ' '), text);
  return async (page) => {
    const texts = await shownTexts(page, '[data-testid=sample-ad], body [lang]');
    return texts.filter((text) => isSpanish(text) && isSpanish(withoutPeoplesWords(text)));
  };
}

/** The page's first menu, and its tabs. */
async function controlsOfHiddenTexts(page: Page): Promise<Locator[]> {
  const text = textsOf(WALK_IN);
  const menus = PHRASES.filter((phrase) => /^(Más )?opciones/i.test(phrase)).map(text);
  const menu = page.getByRole('button', { name: new RegExp(`^(${menus.map(RegExp.escape).join('|')})$`) }).first();
  const tabBar = page.getByRole('tab', { name: text('Inicio'), exact: true });
  const tabs = page.getByRole('tablist').filter({ hasNot: tabBar }).getByRole('tab');
  return [...(await menu.all()), ...(await tabs.all())];
}

test('the tabs that are open follow a change of language', async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  for (const name of ['Comunidad', 'Actividad', 'Perfil']) {
    await page.getByRole('tab', { name }).click();
    await whenStill(page);
  }
  await page.getByRole('button', { name: 'Abrir menú' }).click();
  await page.getByRole('button', { name: 'Idioma' }).click();
  await page.getByRole('radio', { name: languageInfo(WALK_IN).name }).click();
  await expect(page.locator('html')).toHaveAttribute('lang', new RegExp(`^${WALK_IN}`));
  await page.goBack();
  await page.goBack();

  const findSpanish = await spanishFinder(backend);
  for (const name of ['Inicio', 'Comunidad', 'Actividad', 'Perfil']) {
    await page.getByRole('tab', { name: textsOf(WALK_IN)(name) }).click();
    await whenStill(page);
    expect.soft(await findSpanish(page), name).toEqual([]);
  }
});

for (const [visitor, visits] of visitsByVisitor()) {
  const pages = visits.filter(({ address, landsOn }) => address.split('?')[0] === landsOn);
  for (let first = 0; first < pages.length; first += VISITS_PER_TEST) {
    const share = pages.slice(first, first + VISITS_PER_TEST);

    test(`pages show no Spanish in another language: ${visitor}, from ${share[0]?.route}`, async ({
      page,
      backend,
    }) => {
      test.setTimeout(180_000);
      const account = (await prepareVisitors(backend))[visitor];
      if (account) await enter(page, account);
      await page.addInitScript((language) => localStorage.setItem('lang', language), WALK_IN);
      await page.goto('/');
      await whenStill(page);

      const findSpanish = await spanishFinder(backend);
      for (const { address } of share) {
        await openWithin(page, address);
        expect.soft(await findSpanish(page), address).toEqual([]);
        for (const control of await controlsOfHiddenTexts(page)) {
          // One of home's tabs leads to another page.
          if (!(await control.isVisible())) continue;
          await control.click();
          await whenStill(page);
          expect.soft(await findSpanish(page), `${address}, behind a tab or menu`).toEqual([]);
          await page.keyboard.press('Escape');
        }
      }
    });
  }
}
