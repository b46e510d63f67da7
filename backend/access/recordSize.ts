import { Refusal } from '../errors.ts';
import { LARGEST_RECORD } from '../firestore/limits.ts';
import type { Commit, Fields, Value } from '../firestore/model.ts';
import { sizeOf } from '../firestore/seal.ts';
import { COUNTERS } from './fieldRoles.ts';

/** These grow with the number of people. */
const LISTS_OF_PEOPLE: ReadonlySet<string> = new Set([...COUNTERS, 'followers', 'following']);
const LONGEST_ID = 256;

/** Refuses to let a record grow beyond what anybody writes: it is loaded with every list that shows it. */
export function checkRecordSizes({ changes }: Commit): void {
  for (const { path, before, after } of changes) {
    const size = sizeWithoutPeople(after?.fields);
    // One that is larger from earlier on can still be changed.
    if (size <= LARGEST_RECORD || size <= sizeWithoutPeople(before?.fields)) continue;
    throw new Refusal(
      'INVALID_ARGUMENT',
      `"${path}" would hold more than ${LARGEST_RECORD} bytes, beside its lists of people.`,
    );
  }
}

function sizeWithoutPeople(fields: Fields = {}): number {
  return Object.entries(fields)
    .filter(([name, value]) => !LISTS_OF_PEOPLE.has(name) || !isListOfIds(value))
    .reduce((size, [name, value]) => size + sizeOf({ [name]: value }), 0);
}

function isListOfIds(value: Value): boolean {
  return (
    Array.isArray(value) &&
    value.every((entry) => (typeof entry === 'string' ? entry.length : sizeOf(entry)) <= LONGEST_ID)
  );
}
