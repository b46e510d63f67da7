import type { Fields, Write } from './model.ts';

type SetWrite = Write & { kind: 'set' };

/** Writes these fields and leaves the record's others as they are; a missing record is created. */
export function merge(path: string, fields: Fields): SetWrite {
  return { kind: 'set', path, fields, mask: Object.keys(fields).map((name) => [name]) };
}

/** Writes whole records, by path. */
export function setAll(records: Readonly<Record<string, Fields>>): SetWrite[] {
  return Object.entries(records).map(([path, fields]) => ({ kind: 'set', path, fields }));
}
