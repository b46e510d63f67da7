import { textOf } from '@/records/fields';
import { NAMES, nameOf } from '@/records/readers';
import type { UserRecord } from '@/records/user';

/** The people whose name or username contains the text, in any case. A blank text finds all. */
export function searchPeople(people: readonly UserRecord[], text: string): readonly UserRecord[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return people;
  const contains = (text: string) => text.toLowerCase().includes(wanted);
  return people.filter((person) => contains(nameOf(person, NAMES.menu)) || contains(textOf(person.username)));
}
