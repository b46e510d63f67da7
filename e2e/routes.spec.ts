import { globSync } from 'node:fs';
import { join } from 'node:path';
import { errorsOf, expect, signIn, test } from './support/test.ts';

const folder = join(import.meta.dirname, '..', 'src', 'routes');
const SHARES = 4;

/** "menu/about.tsx" → "/menu/about", "(tabs)/index.tsx" → "/", "user/[uid].tsx" → "/user/sample". */
function addressOf(file: string): string {
  const parts = file.replace(/\.tsx$/, '').split('/');
  const shown = parts.filter((part) => part !== 'index' && !part.startsWith('('));
  return `/${shown.map((part) => part.replace(/^\[.*\]$/, 'sample')).join('/')}`;
}

const files = globSync('**/*.tsx', { cwd: folder }).filter((file) => !file.endsWith('_layout.tsx'));
const addresses = [...new Set(files.map(addressOf))].sort();

for (let share = 0; share < SHARES; share++) {
  test(`every page opens by its address, share ${share + 1}`, async ({ page, backend }) => {
    test.setTimeout(180_000);
    await backend.account({ uid: 'ana' });
    await signIn(page, 'ana');
    const errors = errorsOf(page);
    for (const address of addresses.filter((_, index) => index % SHARES === share)) {
      await test.step(address, async () => {
        await page.goto(address);
        await expect(page.getByTestId('boot-overlay')).toHaveCount(0);
        await expect(page.locator('#root')).toHaveText(/\S/);
        expect(errors, address).toEqual([]);
      });
    }
  });
}
