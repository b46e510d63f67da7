/** Runs every `…Bench.ts` of this folder, or the named ones: `npm run bench -- app store`. */
import '../backend/testing/clientSdk.ts';
import { spawnSync } from 'node:child_process';
import { globSync } from 'node:fs';
import type { Row } from './row.ts';

const all = globSync('*Bench.ts', { cwd: import.meta.dirname }).map((file) => file.replace('Bench.ts', ''));
const named = process.argv.slice(2);
const names = named.length > 0 ? named : all.sort();

if (names.length === 1) {
  const [name] = names;
  const benches: Record<string, () => Promise<Row[]>> = await import(`./${name}Bench.ts`);
  console.table(await benches[`${name}Bench`]?.());
  // The client SDK leaves timers behind that would hold the process for a minute.
  process.exit();
}

// Each in a process of its own: one of them measures its memory.
const results = names.map((name) => spawnSync(process.execPath, [import.meta.filename, name], { stdio: 'inherit' }));
process.exit(results.some(({ status }) => status !== 0) ? 1 : 0);
