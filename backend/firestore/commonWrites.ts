import { randomBytes } from 'node:crypto';
import type { Fields, Transform, Write } from './model.ts';

type SetWrite = Write & { kind: 'set' };

/** Writes these fields and leaves the record's others as they are; a missing record is created. */
export function merge(path: string, fields: Fields): SetWrite {
  return { kind: 'set', path, fields, mask: Object.keys(fields).map((name) => [name]) };
}

/** A record under a random id. The fields named in `times` get the time of the commit. */
export function newRecord(collection: string, fields: Fields, times: readonly string[] = ['createdAt']): SetWrite {
  const path = `${collection}/${randomBytes(10).toString('hex')}`;
  return { kind: 'set', path, fields, transforms: times.map(serverTime) };
}

export function serverTime(field: string): Transform {
  return { field: [field], kind: 'serverTime' };
}

/** Writes whole records, by path. */
export function setAll(records: Readonly<Record<string, Fields>>): SetWrite[] {
  return Object.entries(records).map(([path, fields]) => ({ kind: 'set', path, fields }));
}
