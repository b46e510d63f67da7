import { DatabaseSync } from 'node:sqlite';
import { expect, test } from 'vitest';
import { reasonOfFailure } from './startFailure.ts';

test.each([
  ['a full disk', 'PRAGMA max_page_count = 1', /^The disk is full.*Make room/],
  ['a place that it may not write to', 'PRAGMA query_only = 1', /^The data can't be written: .*writable/],
])('with %s nobody is told to move the data away', (_, obstacle, reason) => {
  const database = new DatabaseSync(':memory:');
  database.exec(obstacle);
  let failure: unknown;
  try {
    database.exec('CREATE TABLE notes (text TEXT)');
  } catch (error) {
    failure = error;
  }
  expect(reasonOfFailure(failure, { port: 1, data: 'korvex.sqlite' })).toMatch(reason);
});

test('a port that the system keeps is not reported as unwritable data', () => {
  const failure = Object.assign(new Error('listen EACCES'), { code: 'EACCES', syscall: 'listen' });
  expect(reasonOfFailure(failure, { port: 80, data: 'korvex.sqlite' })).toMatch(/port 80 .*KORVEX_PORT/);
});
