import { type BrowserContext, test as base, type Dialog, expect, type Locator, type Page } from '@playwright/test';
import { PASSWORD, type SignIn, TestBackend } from './backend.ts';

interface OwnFixtures {
  /** Opens another window with a session of its own, for a second person. */
  newPerson: () => Promise<Page>;
}

/** Every worker has a backend of its own, emptied before each test, and pages open its app. */
export const test = base.extend<OwnFixtures, { backend: TestBackend }>({
  backend: [
    // biome-ignore lint/correctness/noEmptyPattern: the fixture's parameters are read from this pattern.
    async ({}, use) => {
      const backend = await TestBackend.start();
      await use(backend);
      await backend.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ backend }, use) => {
    await backend.reset();
    await use(backend.origin);
  },
  newPerson: async ({ browser, baseURL }, use) => {
    const contexts: BrowserContext[] = [];
    await use(async () => {
      const context = await browser.newContext({ baseURL });
      contexts.push(context);
      return context.newPage();
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
});

export { expect };

/** Signs in through the login page. The start-up gate decides what comes then. */
export async function enter(page: Page, { email, password }: SignIn, startAt = '/'): Promise<void> {
  await page.goto(startAt);
  await page.getByLabel('Correo electrónico').fill(email);
  await page.getByLabel('Contraseña', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await expect(page).not.toHaveURL('/login');
}

/** Signs in by a test account's uid or as the demo's user, and waits for the tabs. */
export async function signIn(page: Page, who: string | SignIn, startAt = '/'): Promise<void> {
  await enter(page, typeof who === 'string' ? { email: `${who}@example.com`, password: PASSWORD } : who, startAt);
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();
  // Until it has lifted, the page takes no keys.
  await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
}

/** Scrolls the list in the middle of the page until it has drawn the target. */
export async function scrollTo(page: Page, target: Locator): Promise<Locator> {
  await page.mouse.move(195, 420);
  await expect(async () => {
    if ((await target.count()) === 0) await page.mouse.wheel(0, 500);
    await expect(target).toBeAttached({ timeout: 250 });
  }).toPass({ intervals: [0], timeout: 30_000 });
  return target;
}

/** Scrolls home up until its header is back. It ignores a step during which the list changes its height. */
export async function showHomeHeader(page: Page): Promise<void> {
  await page.mouse.move(195, 300);
  await expect(async () => {
    await page.mouse.wheel(0, -60);
    await expect(page.getByRole('button', { name: 'Buscar', exact: true })).toBeInViewport({ timeout: 500 });
  }).toPass({ timeout: 10_000 });
}

/** Collects what the app reports as an error, to be compared at the end of a test. */
export function errorsOf(page: Page): string[] {
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.message));
  page.on('console', (message) => {
    // The browser reports a transaction that met another one, and the app then repeats it.
    const isCollision = message.text().includes('409 (Conflict)') && message.location().url.endsWith(':commit');
    if (message.type() === 'error' && !isCollision) errors.push(message.text());
  });
  return errors;
}

/** Reloads the page, and tells how often the browser has asked before it left something. */
export async function questionsAtReload(page: Page): Promise<number> {
  let questions = 0;
  const leave = (question: Dialog) => {
    questions += 1;
    return question.accept();
  };
  page.on('dialog', leave);
  await page.reload();
  page.off('dialog', leave);
  return questions;
}
