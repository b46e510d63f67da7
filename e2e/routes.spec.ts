import type { Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility.ts';
import { prepareVisitors, visitsByVisitor } from './support/routes.ts';
import { enter, errorsOf, expect, test } from './support/test.ts';

/** Short shares spread over the workers. */
const VISITS_PER_TEST = 10;

/** The start-up gate holds people on these pages until they have done what is asked. */
const GATE_PAGES = ['/login', '/terms-consent', '/create-profile', '/interests'];

/** A button that goes back or closes, a link to the home page, or the tab bar. */
async function expectWayBack(page: Page): Promise<void> {
  const ways = page
    .getByRole('button', { name: /^(Volver|Regresar|Cerrar(?! sesión))/ })
    .or(page.getByRole('link', { name: 'Go to home screen' }))
    .or(page.getByRole('tab', { name: 'Inicio' }));
  await expect(async () => {
    // A player hides its buttons until the mouse moves over it.
    await page.mouse.move(190, 100);
    await page.mouse.move(200, 100);
    await expect(ways.first()).toBeVisible({ timeout: 1000 });
  }).toPass({ timeout: 20_000 });
}

/** Loaders and skeletons. A bar with a value shows progress, and stays. */
const loaders = (page: Page) => page.locator('[role=progressbar]:not([aria-valuenow], [aria-hidden=true])');

for (const [visitor, visits] of visitsByVisitor()) {
  for (let first = 0; first < visits.length; first += VISITS_PER_TEST) {
    const share = visits.slice(first, first + VISITS_PER_TEST);

    test(`pages open by their address, accessible and with a way back: ${visitor}, from ${share[0]?.route}`, async ({
      page,
      backend,
    }) => {
      test.setTimeout(240_000);
      const account = (await prepareVisitors(backend))[visitor];
      if (account) await enter(page, account);
      const errors = errorsOf(page);
      for (const { address, landsOn } of share) {
        await test.step(address, async () => {
          await page.goto(address);
          await expect(page.locator('#root')).toHaveText(/\S/);
          await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
          await expect(page).toHaveURL(({ pathname }) => pathname === landsOn);
          if (!GATE_PAGES.includes(landsOn)) await expectWayBack(page);
          await expect(loaders(page)).toHaveCount(0);
          // A redirect ends on a page that has a visit of its own.
          if (address.split('?')[0] === landsOn) await expectAccessible(page);
          expect(errors, address).toEqual([]);
        });
      }
    });
  }
}

test('the router does not list the source files', async ({ page }) => {
  await page.goto('/_sitemap');
  await expect(page).toHaveURL('/login');
});
