/** Runs every `…Bench.ts` of this folder, or the named ones: `npm run bench -- app store`. */
import '../backend/testing/clientSdk.ts';
import { globSync } from 'node:fs';
import type { Row } from './row.ts';

const all = globSync('*Bench.ts', { cwd: import.meta.dirname }).map((file) => file.replace('Bench.ts', ''));
const named = process.argv.slice(2);

for (const name of named.length > 0 ? named : all.sort()) {
  const benches: Record<string, () => Promise<Row[]>> = await import(`./${name}Bench.ts`);
  console.table(await benches[`${name}Bench`]?.());
}
// The client SDK leaves timers behind that would hold the process for a minute.
process.exit();
