import { expect, test } from 'vitest';
import { CONTENT_KEYS, isModeratedCollection } from '../../src/records/moderation.ts';
import { REVIEWED_FIELDS, WRITTEN_FIELDS } from './fieldRoles.ts';

test('the app asks for a review with each field whose change needs one', () => {
  const kinds = [...WRITTEN_FIELDS].filter(([kind]) => isModeratedCollection(kind));
  const written = new Set(kinds.flatMap(([, names]) => names));
  expect([...CONTENT_KEYS].sort()).toEqual(REVIEWED_FIELDS.filter((name) => written.has(name)).sort());
});
