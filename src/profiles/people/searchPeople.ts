import { firstFilled } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';

/** The people whose name or username contains the text, in any case. A blank text finds all. */
export function searchPeople(people: readonly StoredRecord[], text: string): readonly StoredRecord[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return people;
  const contains = (person: StoredRecord, names: string[]) => firstFilled(person, names).toLowerCase().includes(wanted);
  return people.filter((person) => contains(person, ['display_name', 'displayName']) || contains(person, ['username']));
}
