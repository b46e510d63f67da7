import { DatabaseSync } from 'node:sqlite';
import { expect, test } from 'vitest';
import { reasonOfFailure } from './startFailure.ts';

test('on a full disk nobody is told to move the data away', () => {
  const database = new DatabaseSync(':memory:');
  database.exec('PRAGMA max_page_count = 1');
  let failure: unknown;
  try {
    database.exec('CREATE TABLE notes (text TEXT)');
  } catch (error) {
    failure = error;
  }
  expect(reasonOfFailure(failure, { port: 1, data: 'korvex.sqlite' })).toMatch(/^The disk is full.*Make room/);
});
