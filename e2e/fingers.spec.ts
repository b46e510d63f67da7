import type { Page } from '@playwright/test';
import { errorsOf, expect, scrollTo, signIn, test } from './support/test.ts';

test.use({ isMobile: true, contextOptions: { reducedMotion: 'no-preference' } });

interface Point {
  x: number;
  y: number;
}

/** Moves a finger quickly from stop to stop. Its movements don't wait for each other: a slower one would show no fault. */
async function drag(page: Page, from: Point, ...stops: Point[]): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const sent: Promise<unknown>[] = [];
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    sent.push(session.send('Input.dispatchTouchEvent', { type, touchPoints }));
  touch('touchStart', from);
  let { x, y } = from;
  for (const stop of stops) {
    const stride = { x: (stop.x - x) / 12, y: (stop.y - y) / 12 };
    for (let step = 1; step <= 12; step += 1) {
      await new Promise((resolve) => setTimeout(resolve, 8));
      x += stride.x;
      y += stride.y;
      touch('touchMove', { x, y });
    }
  }
  touch('touchEnd');
  await Promise.all(sent);
  await session.detach();
}

/** A quick swipe sideways, by way of these distances from its start. */
function flick(page: Page, { x, y }: Point, ...distances: number[]): Promise<void> {
  return drag(page, { x, y }, ...distances.map((distance, index) => ({ x: x + distance, y: y + 6 * (index + 1) })));
}

test("quick swipes turn a profile's sections, and move the view of a zoomed page", async ({ page, backend }) => {
  const errors = errorsOf(page);
  await signIn(page, await backend.resetToWholeDemo());
  await page.getByRole('tab', { name: 'Perfil' }).click();
  const section = (name: string) => page.getByRole('tab', { name, exact: true, selected: true });
  await expect(page.getByTestId('profile-tile').first()).toBeVisible();
  // So a browser tells that it takes the finger for its own. From then on many a swipe gets lost.
  await page.evaluate(() => addEventListener('pointercancel', () => console.error('The browser took the finger')));
  // The last two turn round: one goes on to the other side, one is taken back.
  const swipes = [
    ['Shorts', -200],
    ['Fotos', -200],
    ['Shorts', -100, 120],
    ['Shorts', -150, 0],
  ] as const;
  for (const [name, ...distances] of swipes) {
    await flick(page, { x: 250, y: 700 }, ...distances);
    // The slide to a section ends before the next one can be chosen.
    await page.waitForTimeout(500);
    await expect(section(name)).toBeVisible();
  }
  expect(errors).toEqual([]);

  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setPageScaleFactor', { pageScaleFactor: 2 });
  await expect(page.locator('html')).toHaveAttribute('data-zoomed');
  await flick(page, { x: 300, y: 400 }, -200);
  await expect.poll(() => page.evaluate(() => visualViewport?.offsetLeft)).toBeGreaterThan(100);
  await expect(section('Shorts')).toBeAttached();
});

test("a quick swipe over a post's photos leads to the next one", async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  await page.getByRole('tab', { name: 'Comunidad' }).click();
  const photos = page.getByRole('group', { name: 'Fotos' }).first();
  await scrollTo(page, photos);
  await photos.scrollIntoViewIfNeeded();
  const { y = 0, height = 0 } = (await photos.boundingBox()) ?? {};
  const shown = () => photos.evaluate((list) => list.scrollLeft / list.clientWidth);
  for (const place of [1, 2]) {
    await flick(page, { x: 300, y: y + height / 2 }, -200);
    await page.waitForTimeout(800);
    expect(await shown()).toBe(place);
  }
});

test('a notice that a quick swipe has moved aside is deleted by a tap right after it', async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  await page.getByRole('tab', { name: 'Actividad' }).click();
  const notices = page.getByTestId('activity-row');
  await expect(notices).toHaveCount(8);
  const { y = 0, height = 0 } = (await notices.first().boundingBox()) ?? {};
  await flick(page, { x: 330, y: y + height / 2 }, -220);
  await page.waitForTimeout(300);
  await page.touchscreen.tap(350, y + height / 2);
  await expect(notices).toHaveCount(7);
});

test('the keys read on where a finger has left off', async ({ page, backend }) => {
  await signIn(page, await backend.resetToWholeDemo());
  const card = page.getByTestId('video-card').first();
  const place = async () => (await card.boundingBox())?.y ?? Number.NaN;
  const unmoved = await place();
  await drag(page, { x: 195, y: 650 }, { x: 195, y: 450 });
  await expect.poll(place).toBeLessThan(unmoved - 50);
  await page.waitForTimeout(800);
  const scrolled = await place();
  await page.keyboard.press('ArrowDown');
  await expect.poll(place).toBeLessThan(scrolled - 20);
});
