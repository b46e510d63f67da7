/*
 * The entry script lists every other one, each named by a hash of 32 digits. Ten tell them apart as well, and are worth
 * three kilobytes of the first page.
 */
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { basename, dirname, extname, join } from 'node:path';
import { filesBelow } from './filesBelow.ts';

/** Some have another hash before it. */
const HASH = /-(?:[0-9a-f]{16}-)?([0-9a-f]{10})[0-9a-f]{22}(?=\.js\b)/g;

export function shortenNames(folder: string): void {
  for (const file of filesBelow(folder)) {
    if (['.js', '.html'].includes(extname(file))) {
      writeFileSync(file, readFileSync(file, 'utf8').replace(HASH, '-$1'));
    }
    const short = join(dirname(file), basename(file).replace(HASH, '-$1'));
    if (short === file) continue;
    if (existsSync(short)) throw new Error(`Two scripts would be named ${short}.`);
    renameSync(file, short);
  }
}
