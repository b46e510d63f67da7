import type { Page } from '@playwright/test';
import { missionDayKey, missionWeekKey } from '../src/records/missionKeys.ts';
import { catchShares } from './support/share';
import { errorsOf, expect, signIn, test } from './support/test.ts';

const TODAY = { lastMissionReset: missionDayKey(), lastWeeklyReset: missionWeekKey() };
const YESTERDAY = missionDayKey(new Date(Date.now() - 24 * 3_600_000));

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function open(page: Page, uid: string, address: string): Promise<void> {
  await signIn(page, uid);
  await page.goto(address);
}

/** Waits for an alert with this text, and dismisses it. */
async function expectAlert(page: Page, text: string | RegExp): Promise<void> {
  await expect(page.getByRole('alertdialog')).toContainText(text);
  await button(page, 'OK').click();
}

test('somebody watches, likes and shares, claims the missions and rises a level', async ({ page, backend }) => {
  await backend.resetToQuietDemo();
  // Today's progress so far: the video below completes the rest.
  await backend.account({
    uid: 'ana',
    profile: { ...TODAY, dailyProgress: { watchVideos: 4, likes: 2, comments: 2 } },
  });
  await open(page, 'ana', '/video/carretera-violeta');
  await page.evaluate(() => {
    navigator.share = async () => {};
  });
  await page.getByTestId('video-action-like').click();
  await page.getByTestId('video-action-share').click();
  await expect
    .poll(() => backend.document('users/ana'))
    .toMatchObject({ dailyProgress: { watchVideos: 5, likes: 3, comments: 2, shares: 1 } });

  await page.goto('/rewards');
  await expect(page.getByTestId('level')).toHaveText('Nivel1');
  await page.getByRole('button', { name: /^Misiones/ }).click();
  await expect(page.getByText('4/4 completadas')).toBeVisible();
  await expect(page.getByTestId('mission-weekly_watch_50')).toContainText('1 / 50En progreso');

  await backend.fault({ target: 'firestore/write', times: 50 });
  await button(page, 'Reclamar: Ve 5 videos').click();
  await expect(page.getByText('No se pudo reclamar la recompensa. Inténtalo de nuevo.')).toBeVisible();
  await backend.fault({ target: 'firestore/write', times: 0 });

  const titles = ['Ve 5 videos', 'Dale like a 3 videos', 'Comenta en 2 videos', 'Comparte 1 video'];
  for (const [index, title] of titles.entries()) {
    await button(page, `Reclamar: ${title}`).click();
    await expect(page.getByText('Reclamada')).toHaveCount(index + 1);
  }
  await button(page, 'Volver').click();
  await expect(page.getByTestId('level')).toHaveText('Nivel3');
  expect(await backend.document('users/ana')).toMatchObject({ coins: 330, xp: 330, level: 3 });
});

test('a new day resets the daily missions only, and lengthens the streak', async ({ page, backend }) => {
  const progress = { dailyProgress: { likes: 3 }, weeklyProgress: { uploadVideos: 1 } };
  const claimedMissions = ['daily_like_3', 'weekly_upload_1'];
  const profile = { ...TODAY, ...progress, lastMissionReset: YESTERDAY, dailyStreak: 4, claimedMissions };
  await backend.account({ uid: 'ana', profile });
  await open(page, 'ana', '/rewards/missions');
  await expect(page.getByTestId('mission-daily_like_3')).toContainText('0 / 3Pendiente');
  await expect(page.getByTestId('mission-weekly_upload_1')).toContainText('Reclamada');
  await expect
    .poll(() => backend.document('users/ana'))
    .toMatchObject({ ...TODAY, dailyStreak: 5, dailyProgress: { likes: 0 }, claimedMissions: ['weekly_upload_1'] });
});

test('a page left open over midnight refuses what was completed before, and shows the new day', async ({
  page,
  backend,
}) => {
  await backend.account({ uid: 'ana', profile: { ...TODAY, coins: 5, dailyProgress: { shares: 1 } } });
  await open(page, 'ana', '/rewards/missions');
  await expect(button(page, 'Reclamar: Comparte 1 video')).toBeVisible();
  await page.clock.setFixedTime(Date.now() + 24 * 3_600_000);
  await button(page, 'Reclamar: Comparte 1 video').click();
  await expect(page.getByText('Esta misión se reinició. Complétala de nuevo para reclamarla.')).toBeVisible();
  await expect(page.getByTestId('mission-daily_share_1')).toContainText('0 / 1Pendiente');
  expect(await backend.document('users/ana')).toMatchObject({ coins: 5, dailyProgress: { shares: 0 } });
});

test('somebody buys and equips, and is refused for level and for coins', async ({ page, backend }) => {
  const won = { unlockedFrames: ['dragon'], unlockedBadges: ['diamond'] };
  await backend.account({ uid: 'ana', profile: { coins: 5600, level: 20, ...won } });
  await open(page, 'ana', '/rewards');
  await button(page, 'Tienda').click();

  const steps = [
    ['Nivel 30: Deer', 'Necesitas llegar al nivel 30 para comprar este marco.'],
    ['Comprar: Élite', 'No tienes suficientes monedas para comprar esta insignia.'],
    ['Comprar: Cat', 'Cat fue comprado y equipado.'],
    ['Usar: Dragon', 'Ahora estás usando Dragon.'],
    ['Comprar: Verificación', 'Verificación fue comprada y equipada.'],
    ['Usar: Diamante', 'Ahora estás usando Diamante.'],
  ] as const;
  for (const [name, answer] of steps) {
    await button(page, name).click();
    await expectAlert(page, answer);
  }
  await expect(page.getByTestId('balance')).toHaveText('100');
  await expect(button(page, 'Equipado: Dragon')).toBeDisabled();
  await expect(button(page, 'Usar: Cat')).toBeVisible();
  expect(await backend.document('users/ana')).toMatchObject({
    coins: 100,
    unlockedFrames: ['dragon', 'cat'],
    equippedFrame: 'dragon',
    unlockedBadges: ['diamond', 'verified'],
    equippedBadge: 'verified',
    equippedBadge2: 'diamond',
  });
});

test('somebody opens each box, and pays once although an answer is lost', async ({ page, backend }) => {
  const errors = errorsOf(page);
  await backend.account({ uid: 'ana', profile: { coins: 7100, openedLegendaryBoxes: 10 } });
  await open(page, 'ana', '/rewards/shop');
  await expect(page.getByTestId('animation').locator('svg')).toHaveCount(4);
  expect(errors).toEqual([]);
  // Low numbers draw the first reward of each box. The SDK needs them to differ.
  await page.evaluate(() => {
    const { random } = Math;
    Math.random = () => random() / 4;
  });

  await backend.fault({ target: 'firestore/write', status: 'UNAVAILABLE', after: true });
  const boxes = {
    Común: 'Ganaste 50 monedas.',
    Rara: 'Ganaste 250 monedas.',
    Épica: 'Ganaste 1,000 monedas.',
    Legendaria: 'Desbloqueaste Insignia Élite.',
  };
  for (const [name, loot] of Object.entries(boxes)) {
    await button(page, `Abrir: ${name}`).click();
    await expectAlert(page, `Caja ${name}🎉 ${loot}`);
  }
  await button(page, 'Abrir: Épica').click();
  await expectAlert(page, 'No tienes suficientes monedas para abrir esta caja.');
  await expect(button(page, 'Usar: Élite')).toBeVisible();
  expect(await backend.document('users/ana')).toMatchObject({
    coins: 1300,
    unlockedBadges: ['elite'],
    openedLegendaryBoxes: 0,
  });
});

test('two devices that press at once are paid and charged once', async ({ page, newPerson, backend }) => {
  await backend.account({ uid: 'ana', profile: { ...TODAY, coins: 20_000, level: 20, dailyProgress: { shares: 1 } } });
  const devices = [page, await newPerson()];
  const onBoth = (act: (device: Page) => Promise<unknown>) => Promise.all(devices.map(act));
  /** Both have read the record before either's write arrives. */
  async function pressOnBoth(name: string): Promise<void> {
    await onBoth((device) => expect(button(device, name)).toBeVisible());
    await onBoth((device) => button(device, name).click({ trial: true }));
    await backend.fault({ target: 'firestore/write', delayMs: 1500, times: 2 });
    await onBoth((device) => button(device, name).click());
  }

  await onBoth((device) => open(device, 'ana', '/rewards/shop'));
  for (const name of ['Cat', 'Verificación']) {
    await pressOnBoth(`Comprar: ${name}`);
    await onBoth((device) => expectAlert(device, `${name} fue comprad`));
  }
  await onBoth((device) => device.goto('/rewards/missions'));
  const ended = onBoth((device) => device.waitForEvent('console', (line) => line.text().startsWith('alreadyClaimed')));
  await pressOnBoth('Reclamar: Comparte 1 video');
  await ended;
  expect(await backend.document('users/ana')).toMatchObject({ coins: 14_550, xp: 50, unlockedBadges: ['verified'] });
});

test('somebody equips a frame that their level has unlocked', async ({ page, backend }) => {
  await backend.account({ uid: 'ana', profile: { level: 4, equippedFrame: 'constructor' } });
  await open(page, 'ana', '/frames');
  await expect(page.getByRole('dialog')).toContainText('Muy pronto podrás reclamar recompensas');
  await button(page, 'Continuar').click();
  await button(page, 'Equipado').click();
  await expectAlert(page, 'Necesitas nivel 5 para usar este marco.');

  await backend.patch('users/ana', { level: 40, xp: 9000 });
  await page.reload();
  await button(page, 'Cerrar').click();
  await expect(page.getByTestId('experience')).toHaveText(/Nivel 40.*9000 \/ 6000 XP.*Nivel 50/);
  await expect(page.getByRole('radio', { name: /^Dragon/ })).toBeDisabled();
  await page.getByRole('radio', { name: /^Unicorn/ }).click();
  await button(page, 'Cambiar marco').click();
  await expectAlert(page, 'Tu marco fue guardado correctamente.');
  await expect(page.getByTestId('equipped-frame')).toContainText('Unicornio');
  const user = await backend.document('users/ana');
  expect([user?.equippedFrame, user?.coins]).toEqual(['unicorn', undefined]);
});

test('somebody invites their fifth friend and earns the badge', async ({ page, newPerson, backend }) => {
  await Promise.all([backend.account({ uid: 'ana' }), backend.account({ uid: 'bo' })]);
  await backend.put('serverReferrals/ana', { friends: 4 });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page, 'ana');
  await backend.fault({ target: 'functions/referralAction', status: 'UNAVAILABLE', times: 50 });
  await page.goto('/menu/invite-friends');
  await expect(page.getByRole('alert').getByText(/No se pudo cargar tu invitación/)).toBeVisible();
  await backend.fault({ target: 'functions/referralAction', times: 0 });
  await button(page, 'Reintentar').click();
  await expect(page.getByText('Próxima recompensa · 4/5')).toBeVisible();

  const code = await page.getByTestId('invitation-code').innerText();
  const link = `${backend.origin}/invite/${code}`;
  const sharedText = await catchShares(page);
  await button(page, 'Compartir invitación').click();
  await expect.poll(sharedText).toContain(`Únete a Korvex: ${link} · Al crear tu cuenta`);
  await button(page, 'Copiar enlace y código').click();
  await expectAlert(page, 'Invitación copiada');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(`${link} · ${code}`);

  const friend = await newPerson();
  await open(friend, 'bo', '/menu/invite-friends');
  const field = friend.getByLabel('Código de invitación');
  await field.fill(code.slice(1));
  await expect(button(friend, 'Usar invitación')).toBeDisabled();
  await field.fill('0'.repeat(16));
  await button(friend, 'Usar invitación').click();
  await expectAlert(friend, 'No se pudo aplicar');
  await field.fill(`${link} · ${code}`);
  await expect(field).toHaveValue(code);
  await button(friend, 'Usar invitación').click();
  await expectAlert(friend, 'Invitación registrada');
  await expect(field).toHaveValue('');

  await page.reload();
  await expect(page.getByText('5 amigos verificados en total')).toBeVisible();
  await expect(page.getByText(/Insignia activa hasta \d/)).toBeVisible();
  expect(await backend.document('serverReferrals/bo')).toMatchObject({ inviter: 'ana', counted: true });
});
