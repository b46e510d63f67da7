import { readFile } from 'node:fs/promises';
import { stripTypeScriptTypes } from 'node:module';
import { chromium, type Page } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';

const SOURCES = 'http://studio.local/';

/** A blank browser page that can import the modules of this folder. */
export async function openStudio(): Promise<{ page(): Promise<Page>; close(): Promise<void> }> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  return {
    async page() {
      const page = await browser.newPage();
      await page.route(`${SOURCES}**`, async (route) => {
        const path = new URL(route.request().url()).pathname;
        if (path === '/') return route.fulfill({ contentType: 'text/html', body: '<!doctype html>' });
        const source = await readFile(new URL(`.${path}`, import.meta.url), 'utf8');
        return route.fulfill({ contentType: 'text/javascript', body: stripTypeScriptTypes(source) });
      });
      await page.goto(SOURCES);
      return page;
    },
    close: () => browser.close(),
  };
}

/** Draws moments of a clip, or a picture, and returns each as an image file's bytes. */
export async function drawMoments(
  page: Page,
  order: { module: string; name: string; times: readonly number[]; type: string; quality?: number },
): Promise<Buffer[]> {
  const images = await page.evaluate(async ({ module, name, times, type, quality }) => {
    const { paint } = await import(`${location.origin}/${module}`);
    return paint(name, times, type, quality) as Promise<string[]>;
  }, order);
  return images.map((image) => Buffer.from(image, 'base64'));
}
