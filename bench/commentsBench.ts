import type { Page } from '@playwright/test';
import { inBrowser, type Measure, measure, pressAndWait, scrollingRate } from './browser.ts';
import { type Row, row } from './row.ts';

const VIDEO = 'carretera-violeta';
const COMMENTS = 600;

export function commentsBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const collection = `publicaciones/${VIDEO}/comments`;
    const samples = (await backend.documents(collection)).filter(({ data }) => data.parentId === null);
    const copies = Array.from({ length: COMMENTS }, (_, index) =>
      backend.put(`${collection}/copy-${index}`, {
        ...samples[index % samples.length]?.data,
        createdAt: { $time: -1000 * index },
      }),
    );
    await Promise.all(copies);
    const session = await openSession('bench');
    return [
      row(`comments: the first 100 of ${COMMENTS} are shown`, await measure(session, opening), 'ms', '≤ 500 ms'),
      row(`comments: scrolling through ${COMMENTS}`, await measure(session, scrolling, 1), 'pictures/s', '≥ 50'),
    ];
  });
}

async function openVideo(page: Page): Promise<void> {
  await page.goto(`/video/${VIDEO}`);
  await page.getByTestId('video-action-comment').waitFor();
  // At its end the page would go on to the next video.
  await page
    .locator('video[src]')
    .first()
    .evaluate((video: HTMLVideoElement) => {
      video.loop = true;
    });
  // The code of the sheets is still coming in.
  await page.waitForTimeout(4000);
}

const opening: Measure = async (page) => {
  await openVideo(page);
  return pressAndWait(page.getByTestId('video-action-comment'), '[data-testid=comment]');
};

const scrolling: Measure = async (page) => {
  await opening(page);
  for (let loaded = 100; loaded < COMMENTS; loaded += 100) {
    await page.getByRole('button', { name: 'Cargar más comentarios' }).dispatchEvent('click');
    await page.getByRole('heading', { name: `Comentarios ${loaded + 100}+` }).waitFor();
  }
  return scrollingRate(page);
};
