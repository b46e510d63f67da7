import { expect, type Page } from '@playwright/test';

interface Playing {
  /** The file's name. */
  source: string | undefined;
  seconds: number;
  isPlaying: boolean;
}

/** What sounds from this page: the media element lives on while no view shows it. */
export function playing(page: Page): Promise<Playing | undefined> {
  return page.evaluate(() => {
    const [video] = [...document.querySelectorAll('video')].filter((element) => element.getAttribute('src'));
    return video && { source: video.src.split('/').at(-1), seconds: video.currentTime, isPlaying: !video.paused };
  });
}

export async function expectPlaying(page: Page, source?: string): Promise<number> {
  await expect.poll(() => playing(page)).toMatchObject({ isPlaying: true, ...(source && { source }) });
  const before = (await playing(page))?.seconds ?? 0;
  await expect.poll(async () => (await playing(page))?.seconds).toBeGreaterThan(before);
  return before;
}

/** Pulls with one finger. */
export async function drag(page: Page, from: { x: number; y: number }, down: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const touch = (type: string, y?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type: type as 'touchStart',
      touchPoints: y === undefined ? [] : [{ x: from.x, y }],
    });
  await touch('touchStart', from.y);
  for (let moved = 6; moved <= down; moved += 12) {
    await touch('touchMove', from.y + moved);
    await page.waitForTimeout(16);
  }
  await touch('touchEnd');
  await session.detach();
}

/** Pulls the open video into the mini bar. A video sounds before its page is drawn, so this waits for the page. */
export async function minimize(page: Page): Promise<void> {
  await page.getByRole('slider', { name: 'Posición del video' }).click({ trial: true });
  await drag(page, { x: 100, y: 70 }, 200);
  await expect(page).not.toHaveURL(/\/video\//);
}

export function skipToEnd(page: Page): Promise<void> {
  return page.locator('video[src]').evaluate((video: HTMLVideoElement) => {
    video.currentTime = video.duration - 0.3;
  });
}
