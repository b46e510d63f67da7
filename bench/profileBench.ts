import type { Page } from '@playwright/test';
import type { TestBackend } from '../e2e/support/backend.ts';
import { scrollTo } from '../e2e/support/test.ts';
import { inBrowser, type Measure, measure, openHome, pressAndWait, scrollingRate } from './browser.ts';
import { type Row, row } from './row.ts';

const VIDEOS = 500;
const FOLLOWERS = 1000;

/** The profile page and its lists of people. */
export function profileBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const session = await openSession('bench');
    const header = await measure(session, authorToHeader);
    await makeFamous(backend);
    return [
      row('a pressed author shows the header of the profile', header, 'ms', '≤ 500 ms'),
      row(`profile: scrolling through ${VIDEOS} videos`, await measure(session, scrolling, 1), 'pictures/s', '≥ 50'),
      row(`${FOLLOWERS} followers are shown, sorted`, await measure(session, followers, 3), 'ms', '≤ 2 s'),
    ];
  });
}

/** Gives Nia many videos and followers. */
async function makeFamous(backend: TestBackend): Promise<void> {
  const videos = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'video');
  for (let index = 0; index < VIDEOS; index++) {
    const own = { userRef: { $ref: 'users/nia' }, visibility: 'public', createdAt: { $time: -60_000 * index } };
    await backend.put(`publicaciones/copy-${index}`, { ...videos[index % videos.length]?.data, ...own });
  }
  const person = await backend.document('users/teo');
  const fans = Array.from({ length: FOLLOWERS }, (_, index) => `fan-${index}`);
  for (const uid of fans) await backend.put(`users/${uid}`, { ...person, display_name: uid, username: uid });
  await backend.patch('users/nia', { followers: fans });
}

const authorToHeader: Measure = async (page) => {
  await openHome(page);
  // Which cards come first, and whether they name their author, changes from visit to visit.
  const author = await scrollTo(
    page,
    page
      .locator('a[href^="/user/"]')
      .filter({ hasText: /vistas?$/ })
      .first(),
  );
  await page.waitForTimeout(500);
  return pressAndWait(author, '[data-testid=profile-summary]');
};

async function openNia(page: Page): Promise<void> {
  await page.goto('/user/nia');
  await page.getByTestId('profile-tile').first().waitFor();
  // Pictures are still coming in.
  await page.waitForTimeout(1500);
}

const scrolling: Measure = async (page) => {
  await openNia(page);
  return scrollingRate(page, 6000);
};

const followers: Measure = async (page) => {
  await openNia(page);
  return pressAndWait(page.getByRole('button', { name: /Seguidores$/ }), '[data-testid=person-row]');
};
