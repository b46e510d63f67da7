/*
 * The entry script lists every other one, each named by a hash of 32 digits. Ten tell them apart as well, and are worth
 * three kilobytes of the first page.
 */
import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { extname, join } from 'node:path';

/** Some have another hash before it. */
const HASH = /-(?:[0-9a-f]{16}-)?([0-9a-f]{10})[0-9a-f]{22}(?=\.js\b)/g;

export function shortenNames(folder: string): void {
  const files = readdirSync(folder, { withFileTypes: true, recursive: true }).filter((entry) => entry.isFile());
  for (const { name, parentPath } of files) {
    const file = join(parentPath, name);
    if (['.js', '.html'].includes(extname(name))) {
      writeFileSync(file, readFileSync(file, 'utf8').replace(HASH, '-$1'));
    }
    const short = join(parentPath, name.replace(HASH, '-$1'));
    if (short === file) continue;
    if (existsSync(short)) throw new Error(`Two scripts would be named ${short}.`);
    renameSync(file, short);
  }
}
