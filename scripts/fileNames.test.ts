import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { expect, test } from 'vitest';

// The disks of Macs and of Windows take "Tabs" and "tabs" for one name, and an import then finds either file.
test('no two files have names that differ by case alone, endings left out', () => {
  const list = execFileSync('git', ['ls-files', '-z', '--cached', '--others', '--exclude-standard'], {
    cwd: join(import.meta.dirname, '..'),
    encoding: 'utf8',
  });
  const names = new Set(list.split('\0').map((file) => file.replace(/(?<=[^/])\.[^/]*$/, '')));
  const spellings = Map.groupBy(names, (name) => name.toLowerCase());
  expect([...spellings.values()].filter(({ length }) => length > 1)).toEqual([]);
});
