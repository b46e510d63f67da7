import { join } from 'node:path';
import type { Page } from '@playwright/test';

const FILES = join(import.meta.dirname, '..', '..', 'backend', 'media', 'files');

/** Presses a button that opens the file chooser, and chooses clips or pictures of the demo. */
export async function choose(page: Page, button: string, ...files: string[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(files.map((file) => join(FILES, file)));
}

interface MadeFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

/** Chooses files that the demo doesn't have. */
export async function chooseMade(page: Page, button: string, files: MadeFile[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(files);
}

/** From now on the page takes as long to read a picture as it would with a large photo. */
export async function readSlowly(page: Page): Promise<void> {
  await page.evaluate(() => {
    const read = createImageBitmap;
    const readLate = async (file: Blob) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return read(file);
    };
    Object.assign(window, { createImageBitmap: readLate });
  });
}
