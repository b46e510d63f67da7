import type { FieldName } from '../serverRecords.ts';
import type { Fields, Filter } from './model.ts';

/** The records in which these fields have these values. */
export function having(fields: Fields): Filter {
  const all = Object.entries(fields) as [FieldName, Fields[FieldName]][];
  return { all: all.map(([name, value = null]) => ({ field: [name], op: '==', value })) };
}
