import type { Fields, Write } from '../firestore/model.ts';

/** Writes these fields and leaves the record's others as they are; a missing record is created. */
export function merge(path: string, fields: Fields): Write & { kind: 'set' } {
  return { kind: 'set', path, fields, mask: Object.keys(fields).map((name) => [name]) };
}
