import { prepareVisitors, visitsByVisitor } from './support/routes.ts';
import { errorsOf, expect, test } from './support/test.ts';

/** Short shares spread over the workers. */
const VISITS_PER_TEST = 20;

for (const [visitor, visits] of visitsByVisitor()) {
  for (let first = 0; first < visits.length; first += VISITS_PER_TEST) {
    const share = visits.slice(first, first + VISITS_PER_TEST);

    test(`pages open by their address: ${visitor}, from ${share[0]?.route}`, async ({ page, backend }) => {
      test.setTimeout(180_000);
      const account = (await prepareVisitors(backend))[visitor];
      if (account) {
        await page.goto('/');
        await page.getByLabel('Correo electrónico').fill(account.email);
        await page.getByLabel('Contraseña', { exact: true }).fill(account.password);
        await page.getByRole('button', { name: 'Iniciar sesión' }).click();
        await expect(page).not.toHaveURL('/login');
      }
      const errors = errorsOf(page);
      for (const { address, landsOn } of share) {
        await test.step(address, async () => {
          await page.goto(address);
          await expect(page.locator('#root')).toHaveText(/\S/);
          await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
          await expect(page).toHaveURL(({ pathname }) => pathname === landsOn);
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
