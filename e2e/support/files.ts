import { join } from 'node:path';
import type { Page } from '@playwright/test';

const FILES = join(import.meta.dirname, '..', '..', 'backend', 'media', 'files');

/** Presses a button that opens the file chooser, and chooses clips or pictures of the demo. */
export async function choose(page: Page, button: string, ...files: string[]): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await chooser).setFiles(files.map((file) => join(FILES, file)));
}
