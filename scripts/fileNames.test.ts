import { globSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

const MADE = ['node_modules', 'dist', 'android', 'ios', 'test-results'];

// The disks of Macs and of Windows take "Tabs" and "tabs" for one name, and an import then finds either file.
test('no two files have names that differ by case alone, endings left out', () => {
  const files = globSync('**/*', { cwd: join(import.meta.dirname, '..'), exclude: MADE });
  const names = new Set(files.map((file) => file.replace(/(?<=[^/\\])\.[^/\\]*$/, '')));
  const spellings = Map.groupBy(names, (name) => name.toLowerCase());
  expect([...spellings.values()].filter(({ length }) => length > 1)).toEqual([]);
});
