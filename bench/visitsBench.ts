import type { Page } from '@playwright/test';
import type { Fields, TestBackend } from '../e2e/support/backend.ts';
import { inBrowser } from './browser.ts';
import { type Row, row } from './row.ts';

const ME = 'bench';
const SAVED = 300;
const UNREAD = 230;
const FOLLOWED = 100;
const VIDEOS = 500;

/** How many records a visit reads, which a hosted project pays for and a phone loads over its own line. */
export function visitsBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const session = await openSession(ME);
    await liveLong(backend);
    const page = await session.newPage();
    const rows: Row[] = [];
    const count = async (what: string, most: number, visit: () => Promise<unknown>) => {
      await visit();
      // Some lists are read once the page is at rest.
      await page.waitForTimeout(6000);
      const reads = await backend.reads();
      const total = Object.values(reads).reduce((sum, part) => sum + part, 0);
      if (process.env.DEBUG) console.log(what, reads);
      rows.push(row(what, total, 'records', `≤ ${most}`));
    };
    const open = (path: string) => async () => {
      await page.goto('about:blank');
      await page.waitForTimeout(1000);
      await backend.reads();
      await page.goto(path);
    };

    await count('opening the app on home', 180, open('/'));
    await count(`a profile with ${VIDEOS} videos`, 700, open('/user/nia'));
    await count('coming back to it from its followers', 10, () => lookAtFollowers(page, backend));
    await count('the own profile', 180, open('/profile'));
    for (const path of ['/search', '/explore/creators', '/menu/messages']) await count(path, 350, open(path));
    return rows;
  });
}

async function lookAtFollowers(page: Page, backend: TestBackend): Promise<void> {
  await page.getByRole('button', { name: /Seguidores$/ }).click();
  await page.getByTestId('person-row').first().waitFor();
  await page.waitForTimeout(2000);
  await backend.reads();
  await page.goBack();
  await page.getByTestId('profile-tile').first().waitFor();
}

/** What somebody has who has used the app for a long time. */
async function liveLong(backend: TestBackend): Promise<void> {
  const videos = (await backend.documents('publicaciones')).filter(({ data }) => data.contentType === 'video');
  const copies = Array.from({ length: VIDEOS }, async (_, index) => {
    const own: Fields = {
      userRef: { $ref: 'users/nia' },
      savedBy: index < SAVED ? [ME] : [],
      createdAt: { $time: -3_600_000 * (index + 1) },
    };
    await backend.put(`publicaciones/copy-${index}`, { ...videos[index % videos.length]?.data, ...own });
  });
  const notices = Array.from({ length: UNREAD }, (_, index) =>
    backend.put(`notifications/n-${index}`, {
      recipientId: ME,
      senderId: 'nia',
      type: 'like',
      postId: `copy-${index}`,
      videoId: `copy-${index}`,
      targetType: 'video',
      read: false,
      createdAt: { $time: -60_000 * index },
    }),
  );
  const person = await backend.document('users/teo');
  const followed = Array.from({ length: FOLLOWED }, (_, index) => `friend-${index}`);
  const people = followed.map((uid) => backend.put(`users/${uid}`, { ...person, display_name: uid, username: uid }));
  await Promise.all([...copies, ...notices, ...people]);
  await backend.patch(`users/${ME}`, { following: followed });
}
