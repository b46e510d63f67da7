import { inBrowser, type Measure, measure, pressAndWait } from './browser.ts';
import { type Row, row } from './row.ts';

/** Three files for each of the ten languages that are not part of the start. */
const FILES = 30;

export function languagesBench(): Promise<Row[]> {
  return inBrowser(async ({ openSession }) => {
    const hold = await measure(await openSession(), longestHold, 3);
    const change = await measure(await openSession(), languageSwitch, 1);
    return [
      row('fetching and indexing the other languages: longest pause of the interface', hold, 'ms', '≤ 50 ms'),
      row('another language is drawn', change, 'ms', '≤ 300 ms'),
    ];
  });
}

const longestHold: Measure = async (page) => {
  await page.goto('/');
  await page.getByTestId('boot-overlay').waitFor({ state: 'detached' });
  await page.waitForTimeout(2000);
  return page.evaluate(async (files) => {
    performance.clearResourceTimings();
    let longest = 0;
    let lastFileAt = Number.POSITIVE_INFINITY;
    // A timer that is due at once fires late by as long as the interface is busy.
    for (let before = performance.now(); before < lastFileAt + 1500; before = performance.now()) {
      await new Promise((resolve) => setTimeout(resolve));
      longest = Math.max(longest, performance.now() - before);
      if (performance.getEntriesByType('resource').length >= files) lastFileAt = Math.min(lastFileAt, before);
    }
    return longest;
  }, FILES);
};

const languageSwitch: Measure = async (page) => {
  await longestHold(page);
  await page.getByRole('button', { name: 'Cambiar idioma' }).click();
  return pressAndWait(page.getByRole('radio', { name: 'Deutsch' }), 'html[lang^=de] input[aria-label=Passwort]');
};
