import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { type Browser, type BrowserContext, chromium, type Page } from '@playwright/test';
import { PASSWORD, TestBackend } from '../e2e/support/backend.ts';
import { drag } from '../e2e/support/player.ts';
import { findChromium } from '../scripts/chromium.mjs';
import { median, type Row, row } from './row.ts';

const root = join(import.meta.dirname, '..');
const SLOWER = 4;
const RUNS = 5;
const CARDS = 2000;
const VIDEOS = 30;

type Measure = (page: Page) => Promise<number>;

/** Measures the built app in a browser at phone size, on a processor slowed four times. */
export async function appBench(): Promise<Row[]> {
  execFileSync('node', ['scripts/buildWeb.ts'], { cwd: root, stdio: 'inherit' });
  const backend = await TestBackend.start();
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--autoplay-policy=no-user-gesture-required', '--enable-precise-memory-info'],
  });
  try {
    await backend.reset('demo');
    await backend.account({ uid: 'bench' });
    const signedOut = await openContext(browser, backend);
    const signedIn = await openContext(browser, backend);
    await signIn(signedIn);
    await addVideos(backend);
    return [
      row('first page: compressed JavaScript', (await measure(signedOut, firstPageSize, 1)) / 1e6, 'MB', '≤ 1.1 MB'),
      row('first page: first text', await measure(signedOut, firstText), 'ms', '≤ 4 s'),
      row('another appearance is drawn', await measure(signedOut, themeSwitch), 'ms', '≤ 100 ms'),
      row('home: first cards after opening the page', await measure(signedIn, firstCards), 'ms', '≤ 4 s'),
      row(`home: scrolling through ${CARDS} cards`, await measure(signedIn, scrolling, 1), 'pictures/s', '≥ 50'),
      row('home: another tab is drawn', await measure(signedIn, tabChange), 'ms', '≤ 400 ms'),
      row('a pressed card shows the first picture of its video', await measure(signedIn, firstPicture), 'ms', '≤ 1 s'),
      row('minimising a video', await measure(signedIn, minimising, 3), 'pictures/s', '≥ 50'),
      row(`heap after ${VIDEOS} videos`, await measure(signedIn, heapGrowth, 1), '% more', '≤ 20 %'),
    ];
  } finally {
    await browser.close();
    await backend.stop();
  }
}

/** The median of several runs, each on a page of its own. */
async function measure(context: BrowserContext, figure: Measure, runs = RUNS): Promise<number> {
  const figures: number[] = [];
  for (let run = 0; run < runs; run++) {
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    figures.push(await figure(page));
    await page.close();
  }
  return median(figures);
}

function openContext(browser: Browser, backend: TestBackend): Promise<BrowserContext> {
  const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'es-MX' };
  return browser.newContext({ ...phone, baseURL: backend.origin });
}

async function signIn(context: BrowserContext): Promise<void> {
  const page = await context.newPage();
  await page.goto('/');
  await page.getByLabel('Correo electrónico').fill('bench@example.com');
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await page.getByTestId('video-card').first().waitFor();
  await page.close();
}

/** The demo's videos again and again, each a minute older. */
async function addVideos(backend: TestBackend): Promise<void> {
  const videos = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'video');
  const copies = Array.from({ length: CARDS }, (_, index) => {
    const createdAt = { $time: -60_000 * (index + 1) };
    return backend.put(`publicaciones/copy-${index}`, { ...videos[index % videos.length]?.data, createdAt });
  });
  await Promise.all(copies);
}

const firstPageSize: Measure = async (page) => {
  await page.goto('/');
  await page.getByText('Bienvenido de nuevo').waitFor();
  return page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files.filter(({ name }) => name.endsWith('.js')).reduce((sum, file) => sum + file.encodedBodySize, 0);
  });
};

const firstText: Measure = async (page) => {
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByText('Bienvenido de nuevo').waitFor();
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  return page.evaluate(() => performance.now());
};

/** From a press until what it changed has been drawn. */
function pressAndDraw(page: Page, role: 'radio' | 'tab', name: string): Promise<number> {
  return page.getByRole(role, { name, exact: true }).evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    // The frame after the next one comes when the next one has been drawn.
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    return performance.now() - start;
  });
}

const themeSwitch: Measure = async (page) => {
  await page.goto('/');
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  await pressAndDraw(page, 'radio', 'Claro');
  return pressAndDraw(page, 'radio', 'Oscuro');
};

const firstCards: Measure = async (page) => {
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByTestId('video-card').first().waitFor();
  return page.evaluate(() => performance.now());
};

async function openHome(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByTestId('video-card').first().waitFor();
  // Pictures are still coming in.
  await page.waitForTimeout(1500);
}

const tabChange: Measure = async (page) => {
  await openHome(page);
  await pressAndDraw(page, 'tab', 'Comunidad');
  return pressAndDraw(page, 'tab', 'Inicio');
};

/** Pictures a second while something moves. */
async function pictures(page: Page, move: () => Promise<void>): Promise<number> {
  const count = await page.evaluateHandle(() => {
    const drawn = { pictures: 0, since: performance.now(), stopped: false };
    const draw = () => {
      drawn.pictures += 1;
      if (!drawn.stopped) requestAnimationFrame(draw);
    };
    requestAnimationFrame(draw);
    return drawn;
  });
  await move();
  return count.evaluate((drawn) => {
    drawn.stopped = true;
    return (drawn.pictures / (performance.now() - drawn.since)) * 1000;
  });
}

const scrolling: Measure = async (page) => {
  await openHome(page);
  await page.mouse.move(195, 500);
  return pictures(page, async () => {
    for (const end = Date.now() + 10_000; Date.now() < end; ) {
      await page.mouse.wheel(0, 150);
      await page.waitForTimeout(30);
    }
  });
};

const firstPicture: Measure = async (page) => {
  await openHome(page);
  return page
    .getByTestId('video-card')
    .first()
    .evaluate(async (card: HTMLElement) => {
      const start = performance.now();
      card.click();
      for (;;) {
        await new Promise(requestAnimationFrame);
        const video = document.querySelector('video');
        const isShown = (video?.clientWidth ?? 0) > 1;
        if (isShown && video && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA)
          return performance.now() - start;
      }
    });
};

async function openFirstVideo(page: Page): Promise<void> {
  await page.getByTestId('video-card').first().click();
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.2);
}

const minimising: Measure = async (page) => {
  await openHome(page);
  await openFirstVideo(page);
  return pictures(page, () => drag(page, { x: 195, y: 100 }, 240));
};

const heapGrowth: Measure = async (page) => {
  await openHome(page);
  const session = await page.context().newCDPSession(page);
  const heap = async () => {
    await session.send('HeapProfiler.collectGarbage');
    return (await session.send('Runtime.getHeapUsage')).usedSize;
  };
  const openAndClose = async () => {
    await openFirstVideo(page);
    await page.goBack();
    await page.getByTestId('video-card').first().waitFor();
  };
  // The first one loads what all of them need.
  await openAndClose();
  const before = await heap();
  for (let video = 0; video < VIDEOS; video++) await openAndClose();
  return ((await heap()) / before - 1) * 100;
};
