import type { DatabaseSync } from 'node:sqlite';

/** All that the work changes in the database is stored together or not at all. */
export function atomically<T>(database: DatabaseSync, work: () => T): T {
  database.exec('BEGIN');
  try {
    const result = work();
    database.exec('COMMIT');
    return result;
  } catch (error) {
    if (database.isTransaction) database.exec('ROLLBACK');
    throw error;
  }
}
