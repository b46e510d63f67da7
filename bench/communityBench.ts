import type { Page } from '@playwright/test';
import type { TestBackend } from '../e2e/support/backend.ts';
import { inBrowser, type Measure, measure, openHome, pressAndWait, scrollingRate } from './browser.ts';
import { type Row, row } from './row.ts';

const AUTHORS = 100;
const POSTS_EACH = 3;

/** The community tab of somebody who follows many people. */
export function communityBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const session = await openSession('bench');
    await followAuthors(backend);
    return [
      row(`community: first cards with ${AUTHORS} followed authors`, await measure(session, firstCards), 'ms', '≤ 1 s'),
      row('community: scrolling through 60 posts', await measure(session, scrolling, 1), 'pictures/s', '≥ 50'),
    ];
  });
}

/** Each author has copies of the demo's posts with pictures. */
async function followAuthors(backend: TestBackend): Promise<void> {
  const posts = (await backend.documents('posts')).filter(({ data }) => Array.isArray(data.images) && data.images[0]);
  const following = Array.from({ length: AUTHORS }, (_, index) => `author-${index}`);
  const authors = following.map((uid) => backend.put(`users/${uid}`, { username: uid, followers: ['bench'] }));
  const copies = Array.from({ length: AUTHORS * POSTS_EACH }, (_, index) =>
    backend.put(`posts/copy-${index}`, {
      ...posts[index % posts.length]?.data,
      // A step of 37 scatters the newest posts over all authors.
      userRef: { $ref: `users/author-${(index * 37) % AUTHORS}` },
      createdAt: { $time: -60_000 * (index + 1) },
    }),
  );
  await Promise.all([...authors, ...copies, backend.patch('users/bench', { following })]);
}

async function firstCards(page: Page): Promise<number> {
  await openHome(page);
  return pressAndWait(page.getByRole('tab', { name: 'Comunidad', exact: true }), '[role="article"]');
}

const scrolling: Measure = async (page) => {
  await firstCards(page);
  // There is nothing to scroll through until the rest has followed the first cards.
  await page.waitForFunction(() =>
    [...document.querySelectorAll('div:has([role=article])')].some((list) => list.scrollHeight > 10_000),
  );
  return scrollingRate(page, 6000);
};
