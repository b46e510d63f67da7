import { expect, test } from 'vitest';
import type { FieldName } from '../serverRecords.ts';
import { type CompositeIndex, missingIndexes } from './compositeIndexes.ts';
import { DOCUMENT_ID, type Filter, type Order, type Query } from './model.ts';

const is = (field: string): Filter => ({ field: [field as FieldName], op: '==', value: 1 });
const tagged: Filter = { field: ['tags'], op: 'array-contains', value: 1 };
const by = (field: string, direction: Order['direction'] = 'desc'): Order[] => [
  { field: [field as FieldName], direction },
  { field: DOCUMENT_ID, direction },
];
const newestOf = (fieldPath: string): CompositeIndex => ({
  collectionGroup: 'notes',
  queryScope: 'COLLECTION',
  fields: [
    { fieldPath, order: 'ASCENDING' },
    { fieldPath: 'time', order: 'DESCENDING' },
  ],
});

test.each<[string, Omit<Query, 'collection'>, missing: string[]]>([
  ['filters alone', { where: { all: [is('x'), tagged] } }, []],
  ['one order alone', { orderBy: by('x') }, []],
  ['a declared index', { where: is('a'), orderBy: by('time') }, []],
  ['two declared ones, joined', { where: { all: [is('a'), is('b')] }, orderBy: by('time') }, []],
  ['the other direction', { where: is('a'), orderBy: by('time', 'asc') }, ['a,time']],
  ['one filter more', { where: { all: [is('a'), tagged] }, orderBy: by('time') }, ['a,tags,time']],
  ['one branch of an "or"', { where: { any: [is('a'), is('x')] }, orderBy: by('time') }, ['x,time']],
])('%s', (_, query, missing) => {
  const found = missingIndexes({ collection: 'users/ana/notes', ...query }, [newestOf('a'), newestOf('b')]);
  expect(found.map(({ fields }) => fields.map(({ fieldPath }) => fieldPath).join())).toEqual(missing);
});
