import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { PASSWORD, TestBackend } from '../e2e/support/backend.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { median, type Row, row } from './row.ts';

const root = join(import.meta.dirname, '..');
const SLOWER = 4;
const RUNS = 5;

/** Measures the built app in a browser at phone size, on a processor slowed four times. */
export async function appBench(): Promise<Row[]> {
  execFileSync('node', ['scripts/buildWeb.ts'], { cwd: root, stdio: 'inherit' });
  const backend = await TestBackend.start();
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    await backend.reset('demo');
    await backend.account({ uid: 'bench' });
    return [
      row('first page: compressed JavaScript', (await firstPageSize(browser, backend)) / 1e6, 'MB', '≤ 1.1 MB'),
      row('first page: first text', await medianOf(() => firstText(browser, backend)), 'ms', '≤ 4 s'),
      row('another appearance is drawn', await medianOf(() => themeSwitch(browser, backend)), 'ms', '≤ 100 ms'),
      row(
        'a link to a video shows its first picture',
        await medianOf(() => firstPicture(browser, backend)),
        'ms',
        '≤ 1 s',
      ),
    ];
  } finally {
    await browser.close();
    await backend.stop();
  }
}

async function medianOf(measure: () => Promise<number>): Promise<number> {
  const figures: number[] = [];
  for (let run = 0; run < RUNS; run++) figures.push(await measure());
  return median(figures);
}

async function openPage(browser: Browser, backend: TestBackend): Promise<Page> {
  const context = await browser.newContext({
    ...{ baseURL: backend.origin, viewport: { width: 390, height: 844 }, locale: 'es-MX', reducedMotion: 'reduce' },
  });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  return page;
}

async function firstPageSize(browser: Browser, backend: TestBackend): Promise<number> {
  const page = await openPage(browser, backend);
  await page.goto('/');
  await page.getByText('Bienvenido de nuevo').waitFor();
  const size = await page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files.filter(({ name }) => name.endsWith('.js')).reduce((sum, file) => sum + file.encodedBodySize, 0);
  });
  await page.context().close();
  return size;
}

async function firstText(browser: Browser, backend: TestBackend): Promise<number> {
  const page = await openPage(browser, backend);
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByText('Bienvenido de nuevo').waitFor();
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  const elapsed = await page.evaluate(() => performance.now());
  await page.context().close();
  return elapsed;
}

async function themeSwitch(browser: Browser, backend: TestBackend): Promise<number> {
  const page = await openPage(browser, backend);
  await page.goto('/');
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  const dark = page.getByRole('radio', { name: 'Oscuro' });
  await dark.waitFor();
  const elapsed = await dark.evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    // The frame after the next one comes when the next one has been drawn.
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    return performance.now() - start;
  });
  await page.context().close();
  return elapsed;
}

async function signIn(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Correo electrónico').fill('bench@example.com');
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await page.getByRole('tab', { name: 'Inicio' }).waitFor();
}

/** The app runs; somebody opens a video by a link inside it. */
async function firstPicture(browser: Browser, backend: TestBackend): Promise<number> {
  const page = await openPage(browser, backend);
  await signIn(page);
  await page.getByTestId('video-card').first().waitFor();
  const elapsed = await page
    .getByTestId('video-card')
    .first()
    .evaluate(async (card: HTMLElement) => {
      const start = performance.now();
      card.click();
      for (;;) {
        await new Promise(requestAnimationFrame);
        const video = document.querySelector('video');
        if (video && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA) return performance.now() - start;
      }
    });
  await page.context().close();
  return elapsed;
}
