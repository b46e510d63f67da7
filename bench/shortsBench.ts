import type { Page } from '@playwright/test';
import { heapSize, inBrowser, measure, otherLanguagesLoaded, pictures } from './browser.ts';
import { median, type Row, row } from './row.ts';

const SWIPES = 100;

export function shortsBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const session = await openSession('bench');
    // Own shorts only: a PeerTube short plays inside a frame, where `turnPage` can't see its video.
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
  await otherLanguagesLoaded(page);
  await page.waitForFunction(() => [...document.querySelectorAll('video')].some((video) => video.currentTime > 1));
  const waits: number[] = [];
  const swipe = async (times: number) => {
    for (let done = 0; done < times; done++) waits.push(await page.evaluate(turnPage));
  };
  await swipe(10);
  const before = await heapSize(page);
  const rate = await pictures(page, () => swipe(SWIPES - 10));
  // The app's main player keeps an empty element while it is closed.
  const players = await page.locator('video[src]').count();
  return [
    row('shorts: from the end of a swipe to the next one moving', median(waits), 'ms', '≤ 200 ms'),
    row('shorts: swiping', rate, 'pictures/s', '≥ 50'),
    row(`shorts: media elements with a source after ${SWIPES} swipes`, players, '', '3'),
    row('shorts: heap after that, against the tenth', ((await heapSize(page)) / before - 1) * 100, '% more', '≤ 20 %'),
  ];
}

/** Runs in the page. Returns the time from the page's coming to rest until its video has advanced. */
async function turnPage(): Promise<number> {
  const active = () => document.querySelector('[data-testid=short-page]');
  const left = active();
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
  const until = async (holds: () => boolean) => {
    const deadline = performance.now() + 20_000;
    while (!holds()) {
      if (performance.now() > deadline) throw new Error(`The feed is stuck: ${holds}`);
      await new Promise(requestAnimationFrame);
    }
    return performance.now();
  };
  const restedAt = await until(() => active() !== left && Math.abs(active()?.getBoundingClientRect().top ?? 1) < 1);
  const video = active()?.querySelector('video');
  const start = video?.currentTime;
  const wait = (await until(() => video?.currentTime !== start)) - restedAt;
  await new Promise((resolve) => setTimeout(resolve, 300));
  return wait;
}
