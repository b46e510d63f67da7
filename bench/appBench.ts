/*
 * Drives the app in a real browser and turns what it measures into rows with a unit and a target.
 * The measures are functions that take a page, bring it to their own starting point, and return
 * one number; appBench scales that number where the row's unit asks for it. Sessions and backend
 * are shared, so order matters: the copied videos must be stored before the home feed is measured,
 * and the layout shift comes last, after the sports data is replaced. Heap growth needs one page
 * that lives through many videos, so it gets a page of its own instead of being a measure.
 */
import type { Page } from '@playwright/test';
import type { TestBackend } from '../e2e/support/backend.ts';
import { drag } from '../e2e/support/player.ts';
import {
  heapSize,
  inBrowser,
  type Measure,
  measure,
  openHome,
  otherLanguagesLoaded,
  pictures,
  pressAndDraw,
  scrollingRate,
} from './browser.ts';
import { type Row, row } from './row.ts';

/**
 * Sets both how many records are written and what the scrolling row claims, so the two can't drift
 * apart.
 */
const CARDS = 2000;

/** The start, the home feed and the player. */
export function appBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const signedOut = await openSession();
    const signedIn = await openSession('bench');
    await addVideos(backend);
    // The awaits inside the array run one after another, so no measurement competes with the next
    // for the processor.
    const rows = [
      row('first page: compressed JavaScript', (await measure(signedOut, firstPageSize, 1)) / 1e6, 'MB', '≤ 0.7 MB'),
      row('first page: first text', await measure(signedOut, firstText), 'ms', '≤ 4 s'),
      row('another appearance is drawn', await measure(signedOut, themeSwitch), 'ms', '≤ 100 ms'),
      row('home: first cards after opening the page', await measure(signedIn, firstCards), 'ms', '≤ 4 s'),
      row(`home: scrolling through ${CARDS} cards`, await measure(signedIn, scrolling, 1), 'pictures/s', '≥ 50'),
      row('home: another tab is drawn', await measure(signedIn, tabChange), 'ms', '≤ 400 ms'),
      row('a pressed card shows the first picture of its video', await measure(signedIn, firstPicture), 'ms', '≤ 1 s'),
      row('minimising a video', await measure(signedIn, minimising, 3), 'pictures/s', '≥ 50'),
      ...(await heapGrowth(await signedIn.newPage())),
    ];
    // A live match takes the carousel's place, which is meant to move the page.
    await backend.sports({});
    return [
      ...rows,
      row('home: layout shift after the first card', (await measure(signedIn, layoutShift, 3)) * 100, '%', '≤ 10 %'),
    ];
  });
}

/** The demo's videos again and again, each a minute older. */
async function addVideos(backend: TestBackend): Promise<void> {
  const videos = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'video');
  // The index wraps around the originals: with 3 of them, copy-4 takes the data of the second. The
  // fixed ids make a second run overwrite the copies instead of adding more.
  const copies = Array.from({ length: CARDS }, (_, index) => {
    // Copy 0 gets -60,000 ms and copy 1999 gets -120,000,000 ms, so no two share a time and the
    // feed's order is definite.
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
    // encodedBodySize counts bytes before decompression. The sum stays in bytes; the caller
    // divides it by 1e6.
    return files.filter(({ name }) => name.endsWith('.js')).reduce((sum, file) => sum + file.encodedBodySize, 0);
  });
};

const firstText: Measure = async (page) => {
  // Waiting only for the commit lets the polling begin while the page still loads; the default
  // would wait for the load event and hide earlier text.
  await page.goto('/', { waitUntil: 'commit' });
  return momentOf(page, () => {
    // Text beneath the overlay is in the document but not yet readable, so it doesn't count.
    const isCovered = document.querySelector('[data-testid=boot-overlay]') !== null;
    return !isCovered && document.querySelector('#root')?.textContent?.includes('Bienvenido de nuevo');
  });
};

const themeSwitch: Measure = async (page) => {
  await page.goto('/');
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  // This first press goes untimed. It makes sure that the second one really changes the
  // appearance.
  await pressAndDraw(page.getByRole('radio', { name: 'Claro', exact: true }));
  return pressAndDraw(page.getByRole('radio', { name: 'Oscuro', exact: true }));
};

const firstCards: Measure = async (page) => {
  await page.goto('/', { waitUntil: 'commit' });
  return momentOf(page, () => document.querySelector('[data-testid=video-card]') !== null);
};

/** Milliseconds from the opening of the page until this holds, asked in every frame: locators ask twice a second. */
async function momentOf(page: Page, holds: () => boolean | undefined): Promise<number> {
  await page.waitForFunction(holds);
  // The page's clock starts with its navigation, so the time before the polling began is included.
  return page.evaluate(() => performance.now());
}

/** The sum of all layout shifts from the first card until the page is at rest. */
const layoutShift: Measure = async (page) => {
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByTestId('video-card').first().waitFor();
  return page.evaluate(async () => {
    let sum = 0;
    // Without the buffered option the observer reports only shifts from here on, which leaves out
    // those before the first card.
    new PerformanceObserver((shifts) => {
      for (const shift of shifts.getEntries()) sum += (shift as PerformanceEntry & { value: number }).value;
    }).observe({ type: 'layout-shift' });
    await new Promise((rested) => setTimeout(rested, 4000));
    return sum;
  });
};

const tabChange: Measure = async (page) => {
  await openHome(page);
  // Leaves the home tab first, so that the timed press has to draw it again.
  await pressAndDraw(page.getByRole('tab', { name: 'Comunidad', exact: true }));
  return pressAndDraw(page.getByRole('tab', { name: 'Inicio', exact: true }));
};

const scrolling: Measure = async (page) => {
  await openHome(page);
  return scrollingRate(page);
};

const firstPicture: Measure = async (page) => {
  await openHome(page);
  return page
    .getByTestId('video-card')
    .first()
    .evaluate(async (card: HTMLElement) => {
      // The clock runs inside the page, so the round trip between test and browser isn't measured.
      const start = performance.now();
      card.click();
      for (;;) {
        await new Promise(requestAnimationFrame);
        // Looked up anew in every frame, since the click may create the element only later.
        const video = document.querySelector('video');
        const isShown = (video?.clientWidth ?? 0) > 1;
        if (isShown && video && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA)
          return performance.now() - start;
      }
    });
};

async function openFirstVideo(page: Page): Promise<void> {
  await page.getByTestId('video-card').first().click();
  // Progress past 0.2 seconds shows that the video really plays; a missing element counts as 0.
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.2);
}

const minimising: Measure = async (page) => {
  await openHome(page);
  await openFirstVideo(page);
  // A video plays before the rest of its page has come. This is about the move, not about the loading.
  await page.getByText('Sigue viendo').waitFor();
  await page.waitForTimeout(1000);
  return pictures(page, () => drag(page, { x: 195, y: 100 }, 240));
};

/** At the processor's full speed, which makes no difference to the heap. */
async function heapGrowth(page: Page): Promise<Row[]> {
  await openHome(page);
  // Languages that arrived later would otherwise look like growth.
  await otherLanguagesLoaded(page);
  // The calls add up on the same page, and each ends back at the cards, so the heaps are compared
  // in the same state.
  const heapAfter = async (videos: number) => {
    for (let video = 0; video < videos; video++) {
      await openFirstVideo(page);
      await page.goBack();
      await page.getByTestId('video-card').first().waitFor();
    }
    return heapSize(page);
  };
  // The first one loads what all of them need.
  const [first, after30, after90] = [await heapAfter(1), await heapAfter(30), await heapAfter(60)];
  await page.close();
  // Growth is relative to the earlier reading: heaps of 100, 115 and 117.3 give 15 % and 2 %.
  return [
    row('heap after 30 videos', (after30 / first - 1) * 100, '% more', '≤ 20 %'),
    row('heap from the 30th video to the 90th', (after90 / after30 - 1) * 100, '% more', '≤ 5 %'),
  ];
}
