import type { Page } from '@playwright/test';

/** Stands in for the browser's share menu. The function returned reads the text that was shared last. */
export async function catchShares(page: Page): Promise<() => Promise<string | undefined>> {
  await page.evaluate(() => {
    navigator.share = async ({ text } = {}) => {
      document.body.dataset.shared = text;
    };
  });
  return () => page.evaluate(() => document.body.dataset.shared);
}
