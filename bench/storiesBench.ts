import { inBrowser, type Measure, measure, pressAndWait } from './browser.ts';
import { type Row, row } from './row.ts';

export function storiesBench(): Promise<Row[]> {
  return inBrowser(async ({ backend, openSession }) => {
    const story = (await backend.documents('stories')).find(({ data }) => data.mediaType === 'image')?.data;
    for (const [place, picture] of ['photo-desk', 'photo-court'].entries()) {
      const mediaUrl = `${backend.origin}/media/${picture}.jpg`;
      await backend.put(`stories/bench-${place}`, { ...story, mediaUrl, expiresAt: { $time: 1e9 - place * 1000 } });
    }
    return [row('the next story shows', await measure(await openSession('bench'), nextStory), 'ms', '≤ 150 ms')];
  });
}

const nextStory: Measure = async (page) => {
  await page.goto('/stories/bench-0');
  await page.getByTestId('story-media').waitFor();
  await page.waitForTimeout(1500);
  return pressAndWait(page.getByLabel('Siguiente historia'), '[data-testid=story-media] img[src*=photo-court]');
};
