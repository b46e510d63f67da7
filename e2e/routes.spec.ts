import { globSync } from 'node:fs';
import { join } from 'node:path';
import { errorsOf, expect, signIn, test } from './support/test.ts';

const folder = join(import.meta.dirname, '..', 'src', 'routes');

/** "menu/about.tsx" → "/menu/about", "(tabs)/index.tsx" → "/", "user/[uid].tsx" → "/user/sample". */
function addressOf(file: string): string {
  const parts = file.replace(/\.tsx$/, '').split('/');
  const shown = parts.filter((part) => part !== 'index' && !part.startsWith('('));
  return `/${shown.map((part) => part.replace(/^\[.*\]$/, 'sample')).join('/')}`;
}

const addresses = globSync('**/*.tsx', { cwd: folder })
  .filter((file) => !file.endsWith('_layout.tsx'))
  .map(addressOf);

test('every page opens by its address', async ({ page, backend }) => {
  test.setTimeout(240_000);
  await backend.account({ uid: 'ana' });
  await signIn(page, 'ana');
  const errors = errorsOf(page);
  for (const address of new Set(addresses)) {
    await test.step(address, async () => {
      await page.goto(address);
      await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
      await expect(page.locator('body')).toHaveText(/\S/);
      expect(errors).toEqual([]);
    });
  }
});
