import type { Page } from '@playwright/test';
import { heapSize, inBrowser, measure, pictures } from './browser.ts';
import { median, type Row, row } from './row.ts';

const SWIPES = 100;

export function shortsBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const session = await openSession('bench');
    // Outside shorts play in a frame, where this measurement can't see them.
    await backend.content({ items: [] });
    const shorts = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'short');
    for (let index = 0; index < SWIPES + 10; index++) {
      const { data } = shorts[index % shorts.length] ?? {};
      await backend.put(`publicaciones/copy-${index}`, { ...data, visibility: 'public', createdAt: { $time: -index } });
    }
    const rows: Row[] = [];
    await measure(session, async (page) => rows.push(...(await swipeThrough(page))), 1);
    return rows;
  });
}

async function swipeThrough(page: Page): Promise<Row[]> {
  await page.goto('/shorts/feed');
  await page.waitForFunction(() => [...document.querySelectorAll('video')].some((video) => video.currentTime > 1));
  const waits: number[] = [];
  const swipe = async (times: number) => {
    for (let done = 0; done < times; done++) waits.push(await page.evaluate(turnPage));
  };
  await swipe(10);
  const before = await heapSize(page);
  const rate = await pictures(page, () => swipe(SWIPES - 10));
  return [
    row('shorts: from the end of a swipe to the next one moving', median(waits), 'ms', '≤ 200 ms'),
    row('shorts: swiping', rate, 'pictures/s', '≥ 50'),
    row(`shorts: media elements after ${SWIPES} swipes`, await page.locator('video').count(), '', '3'),
    row('shorts: heap after that, against the tenth', ((await heapSize(page)) / before - 1) * 100, '% more', '≤ 20 %'),
  ];
}

/** Runs in the page. Returns the time from the page's coming to rest until its video has advanced. */
async function turnPage(): Promise<number> {
  const active = () => document.querySelector('[data-testid=short-page]');
  const left = active();
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
  const until = async (holds: () => boolean) => {
    while (!holds()) await new Promise(requestAnimationFrame);
    return performance.now();
  };
  const restedAt = await until(() => active() !== left && Math.abs(active()?.getBoundingClientRect().top ?? 1) < 1);
  const video = active()?.querySelector('video');
  const start = video?.currentTime;
  const wait = (await until(() => video?.currentTime !== start)) - restedAt;
  await new Promise((resolve) => setTimeout(resolve, 300));
  return wait;
}
