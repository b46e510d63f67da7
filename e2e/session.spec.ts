import type { AccountWish } from './support/backend.ts';
import { startCuttingProxy } from './support/cuttingProxy.ts';
import { expect, signIn, test } from './support/test.ts';

test('somebody signs in, reloads on a deep page and stays there', async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await expect(page).toHaveURL('/');

  await page.goto('/menu/about');
  await expect(page.getByRole('button', { name: 'Volver' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Volver' })).toBeVisible();
  await expect(page).toHaveURL('/menu/about');
  await expect.poll(() => backend.document('users/ana')).toMatchObject({ online: true });
});

test('the sixth tab opens like the first', async ({ page, context, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  for (let tabs = 2; tabs <= 6; tabs++) {
    const tab = await context.newPage();
    await tab.goto('/');
    await expect(tab.getByTestId('video-card').first()).toBeVisible();
  }
});

test('a deep page stays open, and the user known, when the backend answers slowly', async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana', profile: { display_name: 'Ana Ríos' } });
  await signIn(page, 'ana');
  const places: string[] = [];
  page.on('console', (message) => {
    if (message.text().startsWith('ROOT ROUTE')) places.push(message.text());
  });
  // What the app writes meanwhile arrives before the answers to what it asked.
  await page.route(/Listen\/channel.*RID=rpc/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.continue();
  });
  await page.goto('/video/carretera-violeta');
  await expect(page.getByRole('heading', { name: 'Carretera Violeta' })).toBeVisible();
  expect(places).toEqual([]);
  await page.goto('/create/post');
  await expect(page.getByText('Ana Ríos')).toBeVisible();
});

test('nothing of the former user stays open for the next one', async ({ page, backend }) => {
  await backend.account({ uid: 'ana' });
  const beto = await backend.account({ uid: 'beto' });
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Perfil' }).click();
  await page.getByRole('button', { name: 'Abrir menú' }).click();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cerrar sesión' }).click();
  await expect(page).toHaveURL('/login');
  await expect(page.getByRole('tab', { name: 'Inicio', includeHidden: true })).toHaveCount(0);

  await page.getByLabel('Correo electrónico').fill(beto.email);
  await page.getByLabel('Contraseña', { exact: true }).fill(beto.password);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();
  await expect(page).toHaveURL('/');
});

test('the account chooser stands for Google', async ({ page, backend }) => {
  await backend.account({ uid: 'ana', email: 'lucia.navarro@gmail.example' });
  await page.goto('/');
  const chooser = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Continuar con Google' }).click();
  await (await chooser).getByText('lucia.navarro@gmail.example').click();
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();
});

const NOT_THROUGH: { who: string; account: Omit<AccountWish, 'uid'>; lands: string }[] = [
  { who: 'an unverified address', account: { verified: false }, lands: '/login' },
  { who: 'no profile', account: { profile: null }, lands: '/terms-consent' },
  { who: 'outdated terms', account: { profile: { termsAcceptedVersion: '2020-01-01' } }, lands: '/terms-consent' },
  {
    who: 'an unfinished profile',
    account: { profile: { isProfileComplete: false, profileSetupCompleted: false, profileCompleted: false } },
    lands: '/create-profile',
  },
  {
    who: 'no interests',
    account: { profile: { onboardingInterestsCompleted: false } },
    lands: '/interests',
  },
];

for (const { who, account, lands } of NOT_THROUGH) {
  test(`somebody with ${who} is sent to ${lands}`, async ({ page, backend }) => {
    const { email, password } = await backend.account({ uid: 'ana', ...account });
    await page.goto('/menu/about');
    await page.getByLabel('Correo electrónico').fill(email);
    await page.getByLabel('Contraseña', { exact: true }).fill(password);
    await page.getByRole('button', { name: 'Iniciar sesión' }).click();
    if (lands === '/login') await expect(page.getByText('Reenviar correo')).toBeVisible();
    await expect(page).toHaveURL(lands);
  });
}

test('whoever signs out while another tab starts stays signed out', async ({ page, context, backend }) => {
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await page.goto('/menu');
  // After an hour a tab begins with a new token, and stores that.
  await page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.startsWith('firebase:authUser')) ?? '';
    localStorage[key] = localStorage[key].replace(/"expirationTime":\d+/, '"expirationTime":1');
  });
  const other = await context.newPage();
  let answer = () => {};
  const isSignedOut = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await other.route(/accounts:lookup/, async (route) => {
    const response = await route.fetch();
    await isSignedOut;
    await route.fulfill({ response });
  });
  const asks = other.waitForRequest(/accounts:lookup/);
  await other.goto('/menu/about', { waitUntil: 'commit' });
  await asks;
  await page.bringToFront();
  await page.getByRole('button', { name: 'Cerrar sesión' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cerrar sesión' }).click();
  await expect(page).toHaveURL('/login');
  answer();
  await expect(other).toHaveURL('/login');
  await page.reload();
  await expect(page.getByRole('button', { name: 'Iniciar sesión' })).toBeVisible();
});

test('language and appearance survive a reload', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('radio', { name: 'Oscuro' }).click();
  await page.getByRole('button', { name: 'Cambiar idioma' }).click();
  await page.getByRole('radio', { name: 'English' }).click();
  await expect(page.getByText('Welcome back')).toBeVisible();
  // The list leaves the history a moment after it has closed. That step back would undo the reload.
  await page.waitForFunction(() => history.state?.id !== 'step');
  await page.reload();
  await expect(page.getByText('Welcome back')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();
});

test('a lasting loss of the network is announced once, and its return', async ({ page, context, backend }) => {
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await context.setOffline(true);
  await expect(page.getByRole('alert').filter({ hasText: 'Sin conexión a internet.' })).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByRole('alert').filter({ hasText: 'Ya tienes conexión a internet.' })).toBeVisible();
});

test('what failed to load is read again when the server is back', async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana', profile: { following: ['nia'] } });
  const proxy = await startCuttingProxy(backend.origin);
  // The pages' code still arrives.
  await page.route(/\/_expo\//, async (route) =>
    route.fulfill({
      response: await route.fetch({ url: route.request().url().replace(proxy.origin, backend.origin) }),
    }),
  );
  await signIn(page, 'ana', proxy.origin);
  proxy.cut();
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  const failure = page.getByText('No se pudo cargar el contenido', { exact: true });
  await expect(failure).toBeVisible({ timeout: 30_000 });
  proxy.restore();
  await expect(page.getByRole('article').first()).toBeAttached({ timeout: 30_000 });
  await expect(failure).toHaveCount(0);
  proxy.stop();
});

test('the start covers the window until its page is there', async ({ page }) => {
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await page.route(/\/register-[^/]*\.js$/, async (route) => {
    await arrival;
    await route.continue();
  });
  const asked = page.waitForRequest(/\/register-[^/]*\.js$/);
  await page.goto('/register', { waitUntil: 'commit' });
  await asked;
  await page.waitForTimeout(1000);
  await expect(page.getByTestId('boot-overlay')).toBeVisible();
  arrive();
  await expect(page.getByRole('heading', { name: 'Crea tu cuenta' })).toBeVisible();
  await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
});

test('a page that cannot be fetched leaves the rest of the app standing', async ({ page }) => {
  await page.goto('/');
  const email = page.getByLabel('Correo electrónico');
  await email.fill('ana@example.com');
  await page.route(/\/register-[^/]*\.js$/, (route) => route.abort());
  await page.getByRole('link', { name: 'Crea tu cuenta' }).click();
  await expect(page.getByText('No pudimos abrir esta página')).toBeVisible();
  await page.getByRole('button', { name: 'Volver' }).click();
  await expect(email).toHaveValue('ana@example.com');

  await page.unrouteAll();
  await page.getByRole('link', { name: 'Crea tu cuenta' }).click();
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await expect(page.getByRole('heading', { name: 'Crea tu cuenta' })).toBeVisible();
});

test('a sheet whose code has gone with an update of the site comes with the new version', async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  await backend.account({ uid: 'ana' });
  // A sheet may have fetched its code ahead.
  await page.route(/\/SheetPanel-[^/]*\.js$/, (route) => route.fulfill({ status: 404 }));
  await signIn(page, 'ana');
  const openMenu = () => page.getByRole('button', { name: 'Opciones de video' }).first().click();
  await openMenu();
  const failure = page.getByRole('alertdialog', { name: /^No se pudo cargar. Comprueba tu conexión/ });
  await page.route(/\/$/, (route) => route.abort());
  await failure.getByRole('button', { name: 'Reintentar' }).click();
  await expect(failure).toBeVisible();
  await page.unrouteAll();
  const reloaded = page.waitForEvent('load');
  await failure.getByRole('button', { name: 'Reintentar' }).click();
  await reloaded;
  await openMenu();
  await expect(page.getByRole('dialog')).toBeVisible();
});
