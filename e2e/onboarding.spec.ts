import type { Page } from '@playwright/test';
import { LEGAL_VERSION } from '../src/records/legal.ts';
import { PASSWORD, type TestBackend } from './support/backend.ts';
import { readSlowly } from './support/files.ts';
import { expect, questionsAtReload, test } from './support/test.ts';

const PHOTO = 'backend/media/files/piano.jpg';

/** Pages that were left stay in the document, out of sight. */
function field(page: Page, label: string) {
  return page.getByLabel(label, { exact: true }).filter({ visible: true });
}

async function register(page: Page, email: string): Promise<void> {
  await field(page, 'Correo electrónico').fill(email);
  await field(page, 'Contraseña').fill(PASSWORD);
  await field(page, 'Confirmar contraseña').fill(PASSWORD);
  await page.getByRole('checkbox', { name: 'Acepto los Términos' }).click();
  await page.getByRole('button', { name: 'Crear cuenta' }).click();
  await expect(page.getByRole('heading', { name: 'Verifica tu correo' })).toBeVisible();
}

/** Follows the mailed link in another tab, then signs in. */
async function verify(page: Page, backend: TestBackend, email: string): Promise<void> {
  const findLink = async () => (await backend.outbox()).find((mail) => mail.to === email && mail.links.length > 0);
  await expect.poll(findLink).toBeTruthy();
  const mailProgram = await page.context().newPage();
  await mailProgram.goto((await findLink())?.links[0] ?? '');
  await mailProgram.close();

  await page.getByRole('button', { name: 'Ya verifiqué mi correo' }).click();
  await expect(page.getByRole('heading', { name: 'Bienvenido de nuevo' })).toBeVisible();
  await field(page, 'Correo electrónico').fill(email);
  await field(page, 'Contraseña').fill(PASSWORD);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
}

async function createProfile(page: Page, name: string): Promise<void> {
  await field(page, 'Nombre').fill(name);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Foto de perfil' }).click();
  await readSlowly(page);
  await (await chooser).setFiles(PHOTO);
  await page.getByRole('checkbox', { name: 'Música' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByRole('heading', { name: '¿Qué te interesa?' })).toBeVisible();
}

test('somebody new registers, verifies the address, makes a profile, picks interests and is in', async ({
  page,
  backend,
}) => {
  const email = 'jose@example.com';
  await page.goto('/');
  await page.getByRole('link', { name: 'Crea tu cuenta' }).click();
  await register(page, email);
  await verify(page, backend, email);

  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('alertdialog', { name: 'Nombre requerido' }).getByRole('button', { name: 'OK' }).click();
  await expect(field(page, 'Nombre')).toBeFocused();
  // "Back" leads nowhere from here, and takes nothing away.
  await field(page, 'Biografía').fill('Toco el piano');
  await page.goBack();
  await expect(page).toHaveURL('/create-profile');
  await expect(field(page, 'Biografía')).toHaveValue('Toco el piano');
  await createProfile(page, 'José Núñez');

  await page.getByRole('checkbox', { name: 'Gaming' }).click();
  await page.getByRole('checkbox', { name: 'Música' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  const explore = page.getByRole('button', { name: 'Empezar a explorar' });
  for (const topic of ['Rap', 'Minecraft']) await page.getByRole('checkbox', { name: topic, exact: true }).click();
  await expect(explore).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Boxeo' }).click();
  await explore.click();
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();

  const [user] = await backend.documents('users');
  expect(user?.data).toMatchObject({
    username: 'josenunez',
    display_name: 'José Núñez',
    biografia: 'Toco el piano',
    displayName: 'José Núñez',
    profileTypes: ['music'],
    photo_url: expect.stringContaining(backend.origin),
    isProfileComplete: true,
    preferences: { categories: ['gaming', 'music'], topics: ['rap', 'minecraft', 'boxing'] },
    onboardingInterestsCompleted: true,
    onboardingInterestsSkipped: false,
  });
  expect(user?.data.termsAcceptedVersion).toBeTruthy();
  const photo = await page.request.get(String(user?.data.photo_url));
  expect(photo.headers()['content-type']).toBe('image/jpeg');
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  expect(await questionsAtReload(page)).toBe(0);
});

test('an invitation link leads to the registration, and counts for the friend once the profile is made', async ({
  page,
  backend,
}) => {
  const email = 'eva@example.com';
  await backend.account({ uid: 'bo' });
  await backend.put('serverReferrals/bo', { code: '0123456789ABCDEF', friends: 0 });

  await page.goto('/invite/0123456789abcdef?from=chat');
  await expect(field(page, 'Código de invitación (opcional)')).toHaveValue('0123456789ABCDEF');
  await register(page, email);
  await verify(page, backend, email);
  await createProfile(page, 'Eva');
  await expect.poll(() => backend.document('serverReferrals/bo')).toMatchObject({ friends: 1 });

  await page.getByRole('button', { name: 'Omitir por ahora' }).click();
  await expect(page.getByRole('tab', { name: 'Inicio' })).toBeVisible();
});

test('a long address stays whole on the verification step', async ({ page }) => {
  const email = `${'nombremuylargo'.repeat(4)}@example.com`;
  await page.goto('/register');
  await register(page, email);
  await expect(page.getByText(email)).toBeInViewport({ ratio: 1 });
});

test('the profile form shows what the record holds, also after a reload', async ({ page, backend }) => {
  await backend.account({ uid: 'eva', profile: null });
  const begun = { display_name: 'Eva Luna', username: 'evaluna', biografia: 'Toco el piano' };
  await backend.put('users/eva', { ...begun, termsAcceptedVersion: LEGAL_VERSION });
  await page.goto('/');
  await field(page, 'Correo electrónico').fill('eva@example.com');
  await field(page, 'Contraseña').fill(PASSWORD);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await expect(field(page, 'Nombre')).toHaveValue(begun.display_name);

  await page.reload();
  await expect(field(page, 'Nombre')).toHaveValue(begun.display_name);
  await expect(field(page, 'Nombre de usuario')).toHaveValue(begun.username);
  await expect(field(page, 'Biografía')).toHaveValue(begun.biografia);
});
