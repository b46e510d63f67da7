import type { Page } from '@playwright/test';
import { expect, signIn, test } from './support/test.ts';

const LIVE_MATCH = /EN VIVO.* Real Albufera \d - \d .*Atlético Faro/;
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

test('a live match opens with its details, and "less football" holds after a reload', async ({ page, backend }) => {
  await backend.resetToWholeDemo();
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  // Nothing moves on a page that is being read: the match waits for the next visit.
  const first = page.getByTestId('hero-carousel');
  await expect(first).toBeVisible();
  await expect.poll(async () => (await backend.calls('sportsScores')).length).toBeGreaterThan(0);
  await page.waitForTimeout(500);
  await expect(first).toBeVisible();
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  await expect(page.getByRole('button', { name: LIVE_MATCH, includeHidden: true })).toBeAttached();
  await page.getByRole('tab', { name: 'Inicio' }).click();
  await button(page, LIVE_MATCH).click();
  const sheet = page.getByRole('dialog');
  for (const [tab, text] of [
    ['Estadísticas', 'Posesión'],
    ['Alineaciones', 'Arrieta'],
    ['Clasificación', 'CD Marismas'],
  ] as const) {
    await sheet.getByRole('tab', { name: tab }).click();
    await expect(sheet.getByText(text).first()).toBeVisible();
  }
  await page.keyboard.press('Escape');

  await button(page, 'Mostrar menos fútbol en Para ti').click();
  await expect(page.getByText('Mostraremos menos contenido como este')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('video-card').first()).toBeAttached();
  await expect(button(page, LIVE_MATCH)).toHaveCount(0);
  await page.getByRole('tab', { name: 'Deportes' }).click();
  await expect(button(page, LIVE_MATCH)).toBeVisible();
});

test('a failed poll says so, and keeps the last scores', async ({ page, backend }) => {
  const teams = { home: { name: 'Norte' }, away: { name: 'Sur' }, homeScore: 0, awayScore: 1 };
  await backend.sports({ matches: [{ id: '1', league: 'esp.1', state: 'live', clock: "12'", ...teams }] });
  await backend.account({ uid: 'ana' });
  await page.clock.install();
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Deportes' }).click();
  await expect(page.getByRole('tab', { name: 'Todas' })).toBeVisible();
  await expect(button(page, /EN VIVO · 12' Norte 0 - 1 .*Sur/)).toBeVisible();

  await backend.fault({ target: 'functions/sportsScores', status: 'UNAVAILABLE' });
  await page.clock.fastForward(30_000);
  await expect(page.getByText('No se pudieron actualizar los marcadores.')).toBeVisible();
  await expect(button(page, /Sin actualizar Norte 0 - 1 .*Sur/)).toBeVisible();
  await button(page, 'Reintentar').click();
  await expect(button(page, /EN VIVO · 12'/)).toBeVisible();
});

test('the live rail is back at once after another home tab, and coming matches tell their time', async ({
  page,
  backend,
}) => {
  const match = { league: 'esp.1', home: { name: 'Norte' }, away: { name: 'Sur' } };
  await backend.sports({
    matches: [
      { ...match, id: '1', state: 'live', clock: "12'" },
      { ...match, id: '2', state: 'scheduled', date: { $time: 3_600_000 } },
    ],
  });
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  await page.getByRole('tab', { name: 'Deportes' }).click();
  await expect(button(page, /\d+.* · \d\d:\d\d.* Norte.*Sur/)).toBeAttached();

  await backend.fault({ target: 'functions/sportsScores', delayMs: 8000, times: 3 });
  await page.getByRole('tab', { name: 'Para ti' }).click();
  await expect(button(page, 'Mostrar menos fútbol en Para ti')).toBeVisible({ timeout: 4000 });
});
