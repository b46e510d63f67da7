import { afterEach, expect, test } from 'vitest';
import { DOCUMENT_ID, type Filter, type Query } from '../firestore/model.ts';
import type { FieldName } from '../serverRecords.ts';
import { refuseAsHosted } from './hostedQueries.ts';

const is = (field: FieldName): Filter => ({ field: [field], op: '==', value: 1 });
const byId: Filter = { field: DOCUMENT_ID, op: 'in', value: [1] };

afterEach(() => {
  process.exitCode = undefined;
});

test.each<[string, Query, refusal: string | null]>([
  [
    'without its index',
    { collection: 'notes', where: is('title'), orderBy: [{ field: ['createdAt'], direction: 'desc' }] },
    'requires an index',
  ],
  ['of likes by their ids', { collection: 'postLikes', where: byId }, 'must filter by "userRef"'],
  [
    'of everybody’s or one’s own likes',
    { collection: 'postLikes', where: { any: [byId, is('userRef')] } },
    'must filter',
  ],
  ['of one’s own likes by their ids', { collection: 'postLikes', where: { all: [byId, is('userRef')] } }, null],
])('a query %s', (_, query, refusal) => {
  if (!refusal) return refuseAsHosted(query);
  expect(() => refuseAsHosted(query)).toThrow(refusal);
  expect(process.exitCode).toBe(1);
});
